using static Lumo.ResourceManager;

namespace Lumo;

/// <summary>A row of the present box: the thing, who has sent it and why, and the button that receives it.</summary>
public sealed class PresentRow : Component
{
    const int LongestName = 6;
    const string BonusLine = "\n(一時間以内ボーナス)";

    Action? _onReceive;

    public Label TextPresent { get; set; } = null!;
    public Label TextDate { get; set; } = null!;
    public Label TextAmount { get; set; } = null!;
    public WebPicture ImageFrom { get; set; } = null!;
    public Image ImagePresent { get; set; } = null!;

    /// <summary>One of them shows: the second where a friend begs for a heart.</summary>
    public SceneObject ButtonReceive { get; set; } = null!;
    public SceneObject ButtonGive { get; set; } = null!;

    static List<FriendData> Friends => Common.Inst.Data.FriendDataList;

    public void SetPresentData(PresentData present, Action onReceive)
    {
        _onReceive = onReceive;
        var isBeg = present.ObjectType == ObjectType.Beg;
        var sender = Friends.Find(friend =>
            isBeg ? friend.UserID == present.ObjectID : friend.MID == present.SenderMID
        );
        var friendsWords = FriendsWords(present, ShortName(sender));
        TextPresent.Text = friendsWords ?? present.Message;
        if (friendsWords is null)
            ImageFrom.Show(Inst.GetIcon("ui_dialog_icon_management"));
        else
            ImageFrom.Show(sender?.IconURL ?? "");
        TextDate.Text = present.Date;
        TextAmount.Text = present.Amount > 1 ? $"×{present.Amount:N0}" : "";
        ImagePresent.Sprite = Inst.GetIcon(present.ObjectType, present.ObjectID, Size.M);
        (ButtonReceive.Active, ButtonGive.Active) = (!isBeg, isBeg);
    }

    public void OnButtonReceive() => _onReceive?.Invoke();

    /// <summary>What the row says of a present from a friend; none for any other.</summary>
    static string? FriendsWords(PresentData present, string name) =>
        present switch
        {
            { ObjectType: ObjectType.Beg } => $"{name}さんのハートがなくなったみたい\nプレゼントしてあげよう",
            { SenderMID: null } => null,
            { ObjectType: ObjectType.Mystery } => "友だちギフトが届いたよ",
            { ObjectType: ObjectType.BegReply } => $"{name}さんに\nおねだりしたハートが届いたよ",
            { ObjectType: ObjectType.AP, ReasonType: PresentReasonType.FRIEND_PRESENT } =>
                $"{name}さんから\nハートが届いたよ{(present.BonusEnd is null ? "" : BonusLine)}",
            _ => null,
        };

    static string ShortName(FriendData? friend) =>
        friend is null ? "UNKNOWN"
        : friend.Name.Length > LongestName ? friend.Name[..LongestName] + ".."
        : friend.Name;
}
