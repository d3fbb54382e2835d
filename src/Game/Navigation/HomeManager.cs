using static Lumo.AppDefine;

namespace Lumo;

/// <summary>The home scene: it holds the bars, the room and the display mode, and is the way out to other scenes.</summary>
public sealed partial class HomeManager : Component
{
    const float MusicStopSeconds = 0.5f;

    static HomeManager? _inst;

    DisplayMode _displayMode;

    /// <summary>The balance that still lacks the last play's coins, and what it is with them.</summary>
    (UserSecondCoinData Balance, int Coins)? _unbooked;

    /// <summary>None outside the home scene.</summary>
    public static HomeManager? Inst => _inst.OrNone();

    public HeaderController HeaderController { get; private set; } = null!;
    public FooterController FooterController { get; private set; } = null!;
    public ObjectPoolManager ObjectPoolManager { get; private set; } = null!;

    public TutorialManager TutorialManager => field ??= Object.Need<TutorialManager>();

    /// <summary>The list of characters is open and filled. The tutorial waits for that.</summary>
    public bool IsCharacaterDialogInit { get; set; }

    /// <summary>The player is on the way to another scene; footer and mode stay as they are.</summary>
    public bool IsLeaving { get; private set; }

    /// <summary>The dialogs that have borrowed the footer or the mode, the oldest first.</summary>
    internal List<HomeDialog> OpenDialogs { get; } = [];

    static DataAdapter Data => Common.Inst.Data;

    /// <summary>Which screen is in front.</summary>
    public DisplayMode GetDisplayMode() => _displayMode;

    public void ChangeDisplayMode(DisplayMode displayMode)
    {
        if (displayMode == _displayMode)
            return;
        _displayMode = displayMode;
        Start(HeaderController.ChangeDisplayMode(displayMode));
        FooterController.ChangeDisplayMode(displayMode);
    }

    /// <summary>A picture by its exact name, or none.</summary>
    public Sprite? GetSprite(string spriteName) => ResourceManager.Inst.GetSprite(spriteName);

    /// <summary>Adds the last play's coins to the balance, unless that has been done.</summary>
    public void BookCoins()
    {
        // If a reply has brought a new balance meanwhile, that one has them.
        if (_unbooked is var (balance, coins))
            balance.Total = coins;
        _unbooked = null;
    }

    /// <summary>Leaves home, and stops all that was going on in it.</summary>
    public void NextScene(string sceneName, IReadOnlyDictionary<string, object?>? param, float fadeTime, bool isStopBGM)
    {
        BeginLeaving();
        PutRoomAway();
        SceneChanger.Inst.Reset();
        SceneChanger.Inst.Begin(sceneName, param, fadeTime, isForce: true);
        if (isStopBGM)
            SoundManager.Inst.StopBGM(MusicStopSeconds);
    }

    /// <summary>Takes no more touches and stops the start-up, so that no popup follows the dialogs that close now.</summary>
    internal void BeginLeaving()
    {
        IsLeaving = true;
        BookCoins();
        Common.Inst.OpenBlockScreen();
        StopAll();
    }

    protected override void OnCreate()
    {
        if (!SingleInstance.Register(ref _inst, this))
            return;
        HeaderController = Object.Need<HeaderController>("Header");
        FooterController = Object.Need<FooterController>("Footer");
        ObjectPoolManager = Scenes.Need("Pools").Need<ObjectPoolManager>();
    }

    /// <summary>Parks the room's characters, and makes the room that of an event's guest.</summary>
    public partial IEnumerator<Wait> InitEventRoom(int guestID, int[] furniture);

    /// <summary>Whether a cell of the bingo card leads to the screen where its mission is done.</summary>
    public static partial bool HasBingoShortcut(int bingoMissionID);

    public partial void TakeBingoShortcut(int bingoMissionID);

    /// <summary>Frees what only the room needs.</summary>
    private partial void PutRoomAway();
}
