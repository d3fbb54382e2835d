namespace Lumo;

public sealed partial class TutorialManager
{
    const int MascotID = 1027;
    const float FadeSeconds = 0.5f;

    /// <summary>Who runs round the machine when the first character is shown. Nothing is drawn yet.</summary>
    static readonly int[] StagedBox = [1027, 1001, 1002, 1005, 1010, 1017, 1019, 1020, 1025, 1029];

    /// <summary>The player's first character comes out of the machine.</summary>
    IEnumerator<Wait> Welcome()
    {
        SequentialKpiData.Send(SequentialValue.TUTORIAL_S);
        TutorialFunnel.Send(SequentialValue.TUTORIAL_1);
        Home.RoomController.SetRoomCharacterUnactive();
        TutorialFunnel.Send(SequentialValue.TUTORIAL_2);
        yield return Start(ShowPage("tutorial_0000", "tutorial_0000", hasTitle: false));
        var staged = new GachaResultData
        {
            LotCharacterList = [Data.MainCharacter!],
            RarityList = [1],
            QuantityDict = StagedBox.ToDictionary(static id => id, static _ => 1),
        };
        yield return Start(PlayDraw(staged));
        TutorialFunnel.Send(SequentialValue.TUTORIAL_4);
        yield return new HomeDialog().Open<GachaResultDialog>(GachaResultDialog.PATH, dialog =>
            dialog.SetResultData(staged)
        );
    }

    IEnumerator<Wait> PlayDraw(GachaResultData staged)
    {
        yield return SceneChanger.Inst.FadeOut(FadeSeconds);
        yield return Start(SetTutorialStep(10, iconOn: false));
        Home.RoomController.OnGachaAnimeStart();
        TutorialFunnel.Send(SequentialValue.TUTORIAL_3);
        yield return Start(GachaAnimationManager.Play(GachaType.GACHA_TYPE_SWEET, staged, isCanNotSkip: true));
        Home.RoomController.OnGachaAnimeEnd();
        Home.RoomController.SetRoomCharacterActive(isFurnitureChanged: false);
        SoundManager.Inst.PlayBGM(AppDefine.BGM.HOME, GachaAnimationManager.MusicFadeSeconds, fromTimeKept: true);
        yield return SceneChanger.Inst.FadeIn(FadeSeconds);
    }

    IEnumerator<Wait> LeadToLessons()
    {
        TutorialFunnel.Send(SequentialValue.TUTORIAL_5);
        yield return Start(ShowPage("tutorial_0010", "tutorial_0010", hasTitle: false, host: MascotID));
        yield return Start(ShowPage("tutorial_0010", "tutorial_0011"));
        ChangePuzzleScene(10, isSequential: true, FadeSeconds);
    }
}
