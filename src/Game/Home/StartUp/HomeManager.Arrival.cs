using static Lumo.AppDefine;
using static Lumo.DialogManager;
using static Lumo.PuzzleSetupInfo;

namespace Lumo;

public sealed partial class HomeManager
{
    const float MusicFadeSeconds = 0.2f;

    /// <summary>The result of a play, and the setup of the next one if the player wants it.</summary>
    public IEnumerator<Wait> OpenResultDialog(PuzzleEndData endData)
    {
        var result = new HomeDialog { Center = null };
        result.OnAnswer = answer =>
        {
            if (answer is InputType.YES or InputType.NO)
                DialogManager.Inst.DeleteDialogAll();
            if (answer == InputType.NO)
                Start(HoldTouchesUntilCovered());
        };
        var param = new BaseDialog.DialogParams(BaseDialog.DialogSize.L)
        {
            OnInit = dialog => ((ResultDialog)dialog).Init(endData),
        };
        yield return result.Open(ResultDialog.PATH, DialogType.YES_NO, param);
        if (result.Answer == InputType.YES)
        {
            ChangeDisplayMode(DisplayMode.PUZZLE_SETUP);
            yield return Start(FooterController.OpenPuzzleSetupDialog(PuzzlePlayMode.NORMAL));
        }
        ChangeDisplayMode(DisplayMode.ROOM);
    }

    /// <summary>The footer shows before the cover comes, and nobody can play from a room that isn't there yet.</summary>
    static IEnumerator<Wait> HoldTouchesUntilCovered()
    {
        using var busy = new Busy(isSilent: true);
        yield return Wait.Until(static () => SceneChanger.Inst.IsLoading);
    }

    /// <summary>Shows the missions that a lesson has cleared, one after the other.</summary>
    public IEnumerator<Wait> OpenTutorialMissionResultDialog(MissionData missionData)
    {
        MissionData.MissionBase[] missions = [.. missionData.NormalMissionList, .. missionData.TutorialMissionList];
        foreach (var mission in missions)
            yield return ResultMissionDialog.Show(mission);
    }

    /// <summary>Has the header begin with the balance before the play: the result adds the coins before the player's eyes.</summary>
    void HoldCoins(PuzzleEndData.UserGrowthBox growth)
    {
        Data.UserSecondCoin.Total = (int)growth.Before.Coin;
        _unbooked = (Data.UserSecondCoin, (int)growth.After.Coin);
    }

    /// <summary>Shows what the last scene has asked for over the bare room, and covers the screen again.</summary>
    IEnumerator<Wait> Arrive(HomeArrival arrival)
    {
        if (arrival.Mode is not { } mode)
        {
            PlayMusic(BGM.HOME);
            yield break;
        }
        yield return SceneChanger.Inst.End(UncoverSeconds);
        ChangeDisplayMode(mode);
        yield return Start(
            mode switch
            {
                DisplayMode.TUTORIAL => ArriveFromLesson(arrival),
                DisplayMode.PUZZLE_RESULT => ArriveFromPlay(arrival),
                _ => ArriveAtSetup(arrival),
            }
        );
        yield return SceneChanger.Inst.FadeOut(CoverSeconds);
        SceneChanger.Inst.ShowPerformance();
    }

    IEnumerator<Wait> ArriveFromLesson(HomeArrival arrival)
    {
        var fadeTime = 0f;
        if (
            arrival.ClearMission is { } cleared
            && cleared.NormalMissionList.Length + cleared.TutorialMissionList.Length > 0
        )
        {
            PlayMusic(BGM.RESULT);
            fadeTime = MusicFadeSeconds;
            yield return Start(OpenTutorialMissionResultDialog(cleared));
        }
        PlayMusic(BGM.HOME, fadeTime);
        if (arrival is { HowToPlayStep: { } step, OpensMissions: false })
            yield return Start(OpenTutorialDialog(step));
    }

    IEnumerator<Wait> ArriveFromPlay(HomeArrival arrival)
    {
        PlayMusic(BGM.RESULT);
        if (arrival.PlayEnd is { } play)
            yield return Start(OpenResultDialog(play));
        PlayMusic(BGM.HOME, MusicFadeSeconds);
        // A step of the result may have shown the event's room.
        _isFurnished &= RoomController.CurrentRoomMode == RoomController.RoomMode.SELF_ROOM;
    }

    IEnumerator<Wait> ArriveAtSetup(HomeArrival arrival)
    {
        PlayMusic(BGM.HOME);
        if (arrival.Mode == DisplayMode.PUZZLE_SETUP)
            yield return Start(FooterController.OpenPuzzleSetupDialog(PuzzlePlayMode.NORMAL));
        else if (arrival.Mode == DisplayMode.BATTLE_SETUP)
            yield return Start(FooterController.OpenBattleSetupDialog(arrival.BattleEnd?.Opponent.MID ?? ""));
    }

    static void PlayMusic(string name, float fadeTime = 0) =>
        SoundManager.Inst.PlayBGM(name, fadeTime, fromTimeKept: false);
}
