using static Lumo.EventDataBoss;

namespace Lumo;

/// <summary>The page of the boss event. It draws little itself: it hands a record to its parts, and orders their motions.</summary>
public sealed partial class EventBossDialog : EventPageDialog
{
    public const string PATH = DIALOGS_PATH + "EventBossDialog";

    /// <summary>All that the page, its parts and their dialogs take from the event's package, but for the banner.</summary>
    static readonly string[] Assets =
    [
        .. "page start progress goal gate lock hpgauge box".Split(' '),
        .. "send senditem senditeminfo sendtargetinfo get_senditem".Split(' '),
        .. "title_getitem title_senditem title_midreward title_lastreward title_extrareward".Split(' '),
        .. "get_needitem1 get_needitem2 get_needitem3 receive_needitem1 receive_needitem2 receive_needitem3".Split(' '),
    ];

    EventPackage? _package;

    public EventBossProgressManager ProgressManager { get; set; } = null!;
    public EventBossGateManager GateManager { get; set; } = null!;
    public EventBossLockManager LockManager { get; set; } = null!;
    public EventBossHPGauge HPGauge { get; set; } = null!;
    public EventBossReward Reward { get; set; } = null!;
    public EventBossSendItemManager SendItemManager { get; set; } = null!;
    public EventBossCharacterController Character { get; set; } = null!;

    IEventBossObserver[] Observers => [ProgressManager, GateManager, LockManager, HPGauge, Reward, SendItemManager];

    EventDataBoss Boss => (EventDataBoss)_eventData.DataByType!;

    public override IEnumerator<Wait> SetEventData(EventData eventData)
    {
        yield return Start(Build(eventData));
        if (_package is null)
            yield break;
        Show(eventData);
        if (Boss.ReceivedItemAmount > 0)
            yield return Start(OpenReceivedAmountDialog());
    }

    /// <summary>Makes the page's looks, once. Without the whole package the page stays empty, and can only be left.</summary>
    IEnumerator<Wait> Build(EventData eventData)
    {
        if (_package is not null)
            yield break;
        var package = new EventPackage(eventData.BannerID);
        var banner = package.BannerName(isStarted: false);
        yield return Start(package.Load([banner, .. Assets]));
        if (!package.Has([banner, .. Assets]))
        {
            Prompt.Tell("イベントを\n読み込めませんでした");
            yield break;
        }
        _package = package;
        package.Create(banner, _window.Need("BannerRoot"));
        package.Create("page", _window.Need("PageRoot"));
        ProgressManager.Initialize(package, (EventDataBoss)eventData.DataByType!);
        GateManager.Initialize(package);
        LockManager.Initialize(package, this);
        HPGauge.Initialize(package);
        SendItemManager.Initialize(package);
    }

    void Show(EventData eventData)
    {
        _eventData = eventData;
        SetActiveByEventData();
        foreach (var observer in Observers)
            observer.UpdateByEventData(Boss);
    }

    void SetActiveByEventData()
    {
        var isRunning = !_eventData.NotStarted && !Boss.IsStop;
        _window.Need("ButtonRoot").Show();
        _window.Need("BG").Active = !isRunning;
        _window.Need("ButtonStart").Active = _eventData.NotStarted;
        _window.Need("ButtonResume").Active = !_eventData.NotStarted && Boss.IsStop;
        _window.Need("Stop").Active = isRunning && Boss is { Mode: EventMode.EventPage, IsAlreadyCompleted: false };
        _window.Need("ImageChallenge").Active = isRunning && !Boss.IsAlreadyCompleted;
    }

    IEnumerator<Wait> OpenReceivedAmountDialog()
    {
        yield return new WaitForAnimation(_animator);
        yield return Start(
            OpenOver<EventBossReceivedItemDialog>(EventBossReceivedItemDialog.PATH, dialog =>
                dialog.Initialize(_package!, Boss.ItemAmounts.Length, Boss.ReceivedItemAmount)
            )
        );
    }

    /// <summary>Opens a dialog above the page, unless the player is just leaving that.</summary>
    IEnumerator<Wait> OpenOver<T>(string path, Action<T> fill)
        where T : BaseDialog
    {
        if (IsBeingDeleted)
            yield break;
        // The dialog comes in the next frame; until then the screen must take no touch.
        Common.Inst.OpenBlockScreen();
        yield return new HomeDialog().Open(path, fill);
    }
}
