using static Lumo.AppDefine;

namespace Lumo;

/// <summary>
/// The page of an event, of whichever kind. Its opener gives it the footer's buttons and starts one of its two
/// routines; the page itself lets the player join, pause and resume.
/// </summary>
public abstract class EventPageDialog : BaseDialog
{
    public const string DIALOGS_PATH = "Screens/Event/Dialogs/";

    /// <summary>The record on show.</summary>
    protected EventData _eventData = new();

    /// <summary>Each kind's page and the display mode that goes with it; none for a kind that the game doesn't know.</summary>
    public static (string Path, DisplayMode Mode)? PageOf(GameEventType kind) =>
        kind switch
        {
            GameEventType.GROW => (DIALOGS_PATH + "EventGrowDialog", DisplayMode.EVENT_GROW),
            GameEventType.MAP => (DIALOGS_PATH + "EventMapDialog", DisplayMode.EVENT_MAP),
            GameEventType.GAUGE => (DIALOGS_PATH + "EventGaugeDialog", DisplayMode.EVENT_GAUGE),
            GameEventType.BOSS => (EventBossDialog.PATH, DisplayMode.EVENT_BOSS),
            _ => null,
        };

    /// <summary>Shows a record, and keeps it as the one on show.</summary>
    public abstract IEnumerator<Wait> SetEventData(EventData eventData);

    /// <summary>Shows how the player stood before a play, and then what the play has brought.</summary>
    public abstract IEnumerator<Wait> SetDataFromPuzzleEndData(PuzzleEndData endData);

    public void OnStartEventButton() => Start(Connect(NetManager.Inst.Event.StartEvent));

    public void OnStopEventButton() =>
        Start(Connect(take => NetManager.Inst.Event.StopEvent(_eventData.EventID, take)));

    public void OnResumeEventButton() =>
        Start(Connect(take => NetManager.Inst.Event.ResumeEvent(_eventData.EventID, take)));

    /// <summary>The record of a play's event, around the standing before or after that play.</summary>
    protected static EventData RecordOf(PuzzleEndData endData, EventDataByType standing) =>
        new()
        {
            EventID = endData.EventMission.EventID,
            BannerID = endData.EventMission.BannerID,
            EventType = endData.EventMission.EventType,
            DataByType = standing,
        };

    /// <summary>A refused command leaves the page as it is.</summary>
    IEnumerator<Wait> Connect(Func<Action<DBResult?>, int> send)
    {
        DBResult? page = null;
        yield return ServerCall.Send(send(result => page = result));
        if (page is not null)
            yield return Start(SetEventData(new EventData().SetData(page)));
    }
}
