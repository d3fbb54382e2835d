namespace Lumo;

/// <summary>The bar at the top of home: level, hearts, coins and opals.</summary>
public sealed partial class HeaderController : Component
{
    internal const int VISUAL_FIRST_COIN_MAX = 99_999;
    internal const int VISUAL_SECOND_COIN_MAX = 99_999_999;

    /// <summary>Beyond this many presents the badge says "99+", and is this wide.</summary>
    const int MaxMails = 99;
    const float WideBadge = 65;

    Label _level = null!;
    Image _expRate = null!;
    Image _mailBadge = null!;
    Label _mailNum = null!;
    CountingTotal _opals = null!;
    CountingTotal _coins = null!;
    bool _initialized;

    public int ButtonSortingOrder => AppDefine.SortOrder.FRONT;
    public int InactiveSortingOrder => AppDefine.SortOrder.NORMAL;

    /// <summary>A total is still on its way to what the player has.</summary>
    public bool IsCounting => _opals.IsCounting || _coins.IsCounting;

    static HomeManager Home => HomeManager.Inst!;
    static DataAdapter Data => Common.Inst.Data;
    static UserData User => Data.User;

    /// <summary>Shows the player's state for the first time, without any motion.</summary>
    public void Initialize()
    {
        if (_initialized)
            return;
        _initialized = true;
        _opals.Show(Data.UserFirstCoin.Total);
        _coins.Show(Data.UserSecondCoin.Total);
        InitAP();
        Refresh();
    }

    /// <summary>Shows the player's state after a change; the totals count their way to it.</summary>
    public void Refresh()
    {
        _level.Text = $"{User.LV}";
        _expRate.FillAmount = User.ExpRate;
        UpdateAP();
        UpdateMailNum();
        _opals.CountTo(Data.UserFirstCoin.Total);
        _coins.CountTo(Data.UserSecondCoin.Total);
    }

    public void UpdateMailNum()
    {
        _mailBadge.Object.Active = User.MailNum > 0;
        _mailBadge.SetNativeSize();
        if (User.MailNum > MaxMails)
            _mailBadge.Place.Size = _mailBadge.Place.Size with { X = WideBadge };
        _mailNum.Text = User.MailNum > MaxMails ? $"{MaxMails}+" : $"{User.MailNum}";
    }

    protected override void OnCreate()
    {
        _level = Object.Need<Label>("TextLVNum");
        _expRate = Object.Need<Image>("ImageEXPRate");
        _mailBadge = Object.Need<Image>("ImageMailBadge");
        _mailNum = Object.Need<Label>("TextMailNum");
        _opals = new CountingTotal(
            Object.Need<Label>("TextOpal"),
            Object.Need<Animator>("IconOpal"),
            VISUAL_FIRST_COIN_MAX
        );
        _coins = new CountingTotal(
            Object.Need<Label>("TextCoin"),
            Object.Need<Animator>("IconCoin"),
            VISUAL_SECOND_COIN_MAX
        );
        FindHearts();
        FindParts();
    }

    protected override void OnUpdate()
    {
        if (_initialized)
            CatchUpHearts();
        _opals.Advance(Time.RealDelta);
        _coins.Advance(Time.RealDelta);
    }
}
