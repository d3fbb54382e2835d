using static Lumo.AppDefine.DisplayMode;

namespace Lumo;

public sealed partial class HeaderController
{
    const int SORTORDER_NORMAL = 0;
    const int SORTORDER_FRONT = 1000;

    /// <summary>Seconds until the bar follows a change of mode, so that it doesn't flicker between two dialogs.</summary>
    const float ModeDelay = 0.1f;

    static readonly Layout Room = new(Menu: true, Mail: true, Bingo: true, ShowType.NORMAL);
    static readonly Layout Browsing = Room with { Bingo = false };
    static readonly Layout OverDialog = new(Menu: null, Mail: false, Bingo: false, ShowType.FRONT_NOT_PURCHASE);
    static readonly Layout OverScreen = OverDialog with { Menu = false };
    static readonly Layout BehindDialog = OverDialog with { Balances = ShowType.NORMAL_NOT_PURCHASE };
    static readonly Layout Hidden = OverScreen with { Balances = ShowType.HIDE };

    SceneObject _userLV = null!;
    SceneObject _menuBG = null!;
    SceneObject _mailBoxBG = null!;
    (SceneObject Part, ButtonController Plus)[] _balances = [];

    public enum ShowType
    {
        HIDE = 0,
        NORMAL = 1,
        NORMAL_NOT_PURCHASE = 2,
        FRONT = 3,
        FRONT_NOT_PURCHASE = 4,
    }

    public ButtonController ButtonMenu { get; private set; } = null!;

    /// <summary>Lays the bar out for a mode. Screens call <see cref="HomeManager.ChangeDisplayMode"/>.</summary>
    public IEnumerator<Wait> ChangeDisplayMode(AppDefine.DisplayMode displayMode)
    {
        Log.Info($"ChangeDisplayMode displayMode={displayMode}");
        yield return Wait.RealSeconds(ModeDelay);
        // A guided player is offered nothing but what the tutorial points at.
        if (!User.IsPastIntro)
        {
            SetTutorialDisplayMode(on: true);
            yield break;
        }
        ButtonMenu.Object.Show();
        if (LayoutOf(displayMode) is { } layout)
            Apply(layout);
    }

    /// <summary>While on, the bar shows the balances and offers nothing.</summary>
    public void SetTutorialDisplayMode(bool on) => Apply(on ? OverScreen : Room);

    /// <summary>None for the modes that leave the bar as it is.</summary>
    static Layout? LayoutOf(AppDefine.DisplayMode mode) =>
        mode switch
        {
            ROOM => Room,
            MENU or RANKING => Browsing,
            CHARACTER or GIFTS => OverScreen,
            FURNITURE or EVENT_GROW or EVENT_MAP or EVENT_BOSS => Hidden,
            EVENT_GAUGE => BehindDialog,
            NONE or TUTORIAL or FRIEND_ROOM or FRIEND_DIALOG or BATTLE_SETUP => null,
            _ => OverDialog,
        };

    void Apply(Layout layout)
    {
        if (layout.Menu is { } showsMenu)
            (_menuBG.Active, ButtonMenu.Object.Active) = (showsMenu, showsMenu);
        _mailBoxBG.Active = layout.Mail;
        ShowBingo(layout.Bingo);
        Show(_userLV, plus: null, layout.Balances == ShowType.HIDE ? ShowType.HIDE : ShowType.FRONT);
        foreach (var (part, plus) in _balances)
            Show(part, plus, layout.Balances);
    }

    private partial void ShowBingo(bool isShown);

    static void Show(SceneObject part, ButtonController? plus, ShowType type)
    {
        part.Active = type != ShowType.HIDE;
        if (type == ShowType.HIDE)
            return;
        part.Need<SortOrderController>().SortOrder =
            type == ShowType.NORMAL_NOT_PURCHASE ? SORTORDER_NORMAL : SORTORDER_FRONT;
        plus?.Object.Active = type is ShowType.NORMAL or ShowType.FRONT;
        plus?.SortOrder = SORTORDER_FRONT + 1;
    }

    void FindParts()
    {
        _userLV = Object.Need("UserLV");
        _menuBG = Object.Need("MenuBG");
        _mailBoxBG = Object.Need("MailBoxBG");
        ButtonMenu = Object.Need<ButtonController>("ButtonMenu");
        _balances = [Balance("AP"), Balance("Coin"), Balance("Opal")];

        (SceneObject, ButtonController) Balance(string name) =>
            (Object.Need($"User{name}"), Object.Need<ButtonController>($"ButtonBuy{name}"));
    }

    /// <param name="Menu">None leaves the menu's plate as it is.</param>
    /// <param name="Balances">Hearts, coins and opals. The level shows whenever they do, and is always in front.</param>
    sealed record Layout(bool? Menu, bool Mail, bool Bingo, ShowType Balances);
}
