using static Lumo.AppDefine;

namespace Lumo;

// What a play has done for the running event.
public sealed partial class ResultDialog
{
    /// <summary>An event's page can take the dialog's place. Hiding the dialog instead would end its steps.</summary>
    bool IsVisible
    {
        set
        {
            var group = Object.Need<CanvasGroup>();
            (group.Alpha, group.Blocks) = (value ? 1 : 0, value);
        }
    }

    IEnumerable<IEnumerator<Wait>> EventSteps() =>
        _endData.EventMission.EventType switch
        {
            GameEventType.GROW => [EventGrowMission()],
            GameEventType.MAP => [.. GiftBoxSteps(), EventMapMission()],
            GameEventType.GAUGE => [EventGauge()],
            GameEventType.BOSS => [EventBoss()],
            _ => [],
        };

    IEnumerable<IEnumerator<Wait>> GiftBoxSteps() =>
        _endData.EventMission.EventMapMission?.RewardList is [_, ..] boxes
            ? [EventMapGetBox(), .. boxes.Select(EventMapGetBoxDialog)]
            : [];

    static IEnumerator<Wait> EventGrowMission() => NotBuilt.Steps();

    static IEnumerator<Wait> EventMapGetBox() => NotBuilt.Steps();

    static IEnumerator<Wait> EventMapGetBoxDialog(PuzzleEndData.Reward box) => NotBuilt.Steps();

    static IEnumerator<Wait> EventMapMission() => NotBuilt.Steps();

    static IEnumerator<Wait> EventGauge() => NotBuilt.Steps();

    IEnumerator<Wait> EventBoss()
    {
        // Without the boss's page, this dialog's buttons are the only way on.
        IsVisible = true;
        yield return Start(NotBuilt.Steps());
    }

    static IEnumerator<Wait> EventFinished()
    {
        yield return new HomeDialog().Tell("イベントは終了しました");
    }
}
