namespace Lumo;

/// <summary>One player on the screens of a battle: a row of the friends, or a side of the matching and the result.</summary>
public sealed class BattleUserInfo : Component
{
    const string Nameless = "？？？？";

    ScrollView? _list;

    /// <summary>A row whose pictures are fetched when it comes near the view.</summary>
    bool _waitsForView;

    public WebPicture ImageProfile { get; set; } = null!;

    /// <summary>Holds the profile picture, which a stranger doesn't have.</summary>
    public SceneObject ImageProfileFrame { get; set; } = null!;
    public CharacterPicture ImageCharacter { get; set; } = null!;
    public Label TextName { get; set; } = null!;
    public Label TextScore { get; set; } = null!;

    /// <summary>Only a row has one.</summary>
    public Button? ButtonBattle { get; set; }

    /// <summary>The friend of a row.</summary>
    public FriendData? FriendData { get; private set; }

    public Listeners? OnClick => ButtonBattle?.Clicked;

    public void AttachScrollView(ScrollView list) => _list = list;

    /// <param name="name">Empty for a stranger.</param>
    /// <param name="isResult">A result shows no score.</param>
    public void Setup(string name, string iconUrl, int mainCharacterID, long score, bool isResult)
    {
        TextName.Text = name == "" ? Nameless : name;
        TextScore.Text = isResult ? "" : $"{score:N0}";
        ImageProfileFrame.Active = name != "";
        ShowPictures(name == "" ? "" : iconUrl, mainCharacterID);
    }

    /// <summary>Fills a row, which may have been another friend's.</summary>
    public void Setup(FriendData data, long score)
    {
        (FriendData, _waitsForView) = (data, true);
        (TextName.Text, TextScore.Text) = (data.Name, $"{score}");
        ShowPictures(iconUrl: "", leader: 0);
        OnClick?.Clear();
    }

    protected override void OnUpdate()
    {
        if (!_waitsForView || _list?.IsNearView(Place) == false)
            return;
        _waitsForView = false;
        ShowPictures(FriendData!.IconURL, FriendData.MainCharacterID);
    }

    void ShowPictures(string iconUrl, int leader)
    {
        ImageProfile.Show(iconUrl);
        ImageCharacter.Show(leader);
    }
}
