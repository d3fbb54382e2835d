using static Lumo.AppDefine;
using static Lumo.PuzzleSetupInfo;

namespace Lumo;

// What a play has done for the running event.
public sealed partial class ResultDialog
{
    const float ReloadFadeSeconds = 0.5f;

    static HomeManager Home => HomeManager.Inst!;

    /// <summary>An event's page can take the dialog's place. Hiding the dialog instead would end its steps.</summary>
    bool IsVisible
    {
        set
        {
            var group = Object.Need<CanvasGroup>();
            (group.Alpha, group.Blocks) = (value ? 1 : 0, value);
        }
    }

    static IEnumerator<Wait> EventFinished()
    {
        yield return new HomeDialog().Tell("イベントは終了しました");
        if (PlayMode == PuzzlePlayMode.BOSS)
            ReturnHomeInBossEvent();
    }

    static IEnumerator<Wait> EventMapGetBoxDialog(PuzzleEndData.Reward box)
    {
        yield return new HomeDialog().Open<EventGetItemDialog>(EventGetItemDialog.PATH, dialog =>
            dialog.SetEventData(
                "ギフトボックスゲット！",
                box.ObjectType,
                box.ObjectID,
                box.Amount,
                EventNewsDialog.PresentText
            )
        );
    }

    static void ShowSideButtons(bool areShown) =>
        Home.FooterController.ButtonLeft.Object.Active = Home.FooterController.ButtonRight.Object.Active = areShown;

    /// <summary>Home starts anew, and the steps that are left end with the scene.</summary>
    static void ReturnHomeInBossEvent()
    {
        Home.ChangeDisplayMode(DisplayMode.ROOM);
        DialogManager.Inst.DeleteDialogAll();
        Home.NextScene(SceneChanger.Inst.CurrentName, param: null, ReloadFadeSeconds, isStopBGM: false);
    }

    IEnumerable<IEnumerator<Wait>> EventSteps() =>
        _endData.EventMission.EventType switch
        {
            GameEventType.GROW => [EventGrowMission()],
            GameEventType.MAP => [.. GiftBoxSteps(), EventMapMission()],
            GameEventType.GAUGE => [ShowEventPage()],
            GameEventType.BOSS => [EventBoss()],
            _ => [],
        };

    IEnumerable<IEnumerator<Wait>> GiftBoxSteps() =>
        _endData.EventMission.EventMapMission?.RewardList is [_, ..] boxes
            ? [EventMapGetBox(), .. boxes.Select(EventMapGetBoxDialog)]
            : [];

    /// <summary>The guest's room stays behind this dialog, until home's start-up furnishes the player's own again.</summary>
    IEnumerator<Wait> EventGrowMission()
    {
        var grow = _endData.EventMission.EventGrowMission!;
        Home.RankingController.Hide();
        yield return Home.Start(Home.InitEventRoom(grow.GrowCharacterID, grow.AryFurnitureIDList));
        Home.ChangeDisplayMode(DisplayMode.EVENT_GROW);
        yield return Start(ShowEventPage());
        CharacterResourceManager.Inst.SaveResource();
    }

    IEnumerator<Wait> EventMapGetBox()
    {
        yield return new HomeDialog().Open<EventMapGetItemsDialog>(EventMapGetItemsDialog.PATH, dialog =>
            dialog.SetEventData(_endData.EventMission)
        );
    }

    IEnumerator<Wait> EventMapMission()
    {
        Home.RankingController.Hide();
        yield return Start(ShowEventPage(onClosing: Home.RankingController.Show));
    }

    IEnumerator<Wait> EventBoss() => ShowEventPage(PlayMode == PuzzlePlayMode.BOSS ? ReturnHomeInBossEvent : null);

    IEnumerator<Wait> ShowEventPage(Action? onClosing = null)
    {
        var (path, mode) = EventPageDialog.PageOf(_endData.EventMission.EventType)!.Value;
        var page = new HomeDialog { Mode = mode, OnClosing = static () => ShowSideButtons(areShown: true) };
        page.OnClosing += onClosing;
        ShowSideButtons(areShown: false);
        yield return page.Open<EventPageDialog>(path, dialog =>
        {
            if (dialog is EventGrowDialog)
            {
                // Such a page has no window that would cover this one.
                IsVisible = false;
                page.OnClosing += () => IsVisible = true;
            }
            dialog.Start(dialog.SetDataFromPuzzleEndData(_endData));
        });
    }
}
