namespace Lumo;

/// <summary>One player on the screens of a battle: a row of the friends, or a side of the matching and the result.</summary>
public sealed class BattleUserInfo : Component
{
    const string Nameless = "？？？？";

    ScrollView? _list;

    public FriendPlate Plate { get; set; } = null!;

    /// <summary>Holds the profile picture, which a stranger doesn't have.</summary>
    public SceneObject ImageProfileFrame { get; set; } = null!;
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
        Plate.Show(name == "" ? Nameless : name, name == "" ? "" : iconUrl, mainCharacterID);
        TextScore.Text = isResult ? "" : $"{score:N0}";
        ImageProfileFrame.Active = name != "";
    }

    /// <summary>Fills a row, which may have been another friend's.</summary>
    public void Setup(FriendData data, long score)
    {
        FriendData = data;
        Plate.Show(data.Name, data.IconURL, data.MainCharacterID, _list);
        TextScore.Text = $"{score}";
        OnClick?.Clear();
    }
}
