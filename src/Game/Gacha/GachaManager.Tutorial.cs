using static Lumo.BaseDialog;

namespace Lumo;

public sealed partial class GachaManager
{
    const string PointsAtDraw = "Screens/Tutorial/Dialogs/Tutorial0101Dialog";
    const string PointsHome = "Screens/Tutorial/Dialogs/Tutorial0102Dialog";

    /// <summary>From the moment a draw is sent until its result has been closed.</summary>
    bool _tutorialGachaResultOpened;

    /// <summary>The dialog of the tutorial that is open.</summary>
    int _guideID;

    IEnumerator<Wait> GachaTutorial()
    {
        TutorialFunnel.Send(SequentialValue.TUTORIAL_24);
        yield return Start(OpenGuide(PointsAtDraw));
        TutorialFunnel.Send(SequentialValue.TUTORIAL_25);
        yield return Wait.Until(() => _tutorialGachaResultOpened);
        CloseGuide();
        yield return Wait.While(() => _tutorialGachaResultOpened);
        TutorialFunnel.Send(SequentialValue.TUTORIAL_26);
        ButtonCenter.Object.Need<Button>().Clicked.Add(CloseGuide);
        yield return Start(OpenGuide(PointsHome));
    }

    IEnumerator<Wait> OpenGuide(string path)
    {
        if (NotBuilt.Lacks(path))
            yield break;
        var param = new DialogParams(DialogSize.AUTO) { OnInit = dialog => _guideID = dialog.DialogID };
        yield return DialogManager.Inst.CreateDialogAsync(path, DialogManager.DialogType.NONE, param);
    }

    /// <summary>The id is forgotten, since the next dialog may get it.</summary>
    void CloseGuide()
    {
        if (_guideID != 0)
            DialogManager.Inst.DeleteDialog(_guideID);
        _guideID = 0;
    }
}
