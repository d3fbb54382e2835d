using System.Numerics;
using static Lumo.SequentialValue;

namespace Lumo;

// The pages that a lesson shows.
public sealed partial class TutorialPuzzleManager
{
    const string PageSound = AppDefine.SE.RANKING_SLIDE;

    static readonly Vector2 NextButtonPlace = new(0, -540);

    /// <summary>What the analytics hear during the first tutorial when a page opens and closes.</summary>
    static readonly Dictionary<string, (SequentialValue? Opened, SequentialValue? Closed)> Funnel = new()
    {
        ["tutorial_0012"] = (TUTORIAL_6, TUTORIAL_7),
        ["tutorial_0020"] = (TUTORIAL_8, TUTORIAL_9),
        ["tutorial_0040"] = (TUTORIAL_10, TUTORIAL_11),
        ["tutorial_0050"] = (TUTORIAL_12, null),
        ["tutorial_0051"] = (TUTORIAL_13, TUTORIAL_14),
    };

    /// <summary>A page is on its way or open. Pieces may still fall into place behind it.</summary>
    public bool IsOpenDialog { get; private set; }

    /// <summary>Shows a page. There is one at a time: a second is ignored.</summary>
    public void OpenHowToPlayDialog(string folderName, string assetName)
    {
        if (!IsOpenDialog)
            Start(OpenHowToPlayDialogWithImage(folderName, assetName));
    }

    IEnumerator<Wait> OpenHowToPlayDialogWithImage(string package, string asset)
    {
        IsOpenDialog = true;
        var funnel = _isSequential ? Funnel.GetValueOrDefault(asset) : default;
        SendKpiDataForTutorial(funnel.Opened);
        var page = TutorialPage.Create();
        using (new Busy())
        {
            yield return SoundManager.Inst.PreloadForScene(PageSound);
            yield return Start(page.Load(package, asset));
        }
        yield return Prompt.Open<HowToPlayDialog>(HowToPlayDialog.PATH, DialogManager.DialogType.NONE, dialog =>
        {
            dialog.SetTitlePlateActive(true);
            dialog.AddContent(page.Object);
            AddNextButton(dialog);
            SoundManager.Inst.PlaySE(PageSound);
        });
        IsOpenDialog = false;
        SendKpiDataForTutorial(funnel.Closed);
    }

    static void SendKpiDataForTutorial(SequentialValue? step)
    {
        if (step is { } reached)
            TutorialFunnel.Send(reached);
    }

    static void AddNextButton(BaseDialog dialog) =>
        new FooterButton(dialog.Object, "ButtonNextStep", NextButtonPlace).Add(
            AppDefine.ButtonName.CenterNext,
            dialog.ButtonSortingOrder,
            () => DialogManager.Inst.DeleteDialog(dialog.DialogID)
        );
}
