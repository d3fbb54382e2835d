using System.Numerics;
using static Lumo.SequentialValue;

namespace Lumo;

// The pages that a lesson shows.
public sealed partial class TutorialPuzzleManager
{
    static readonly Vector2 NextButtonPlace = new(0, -540);

    /// <summary>What the analytics hear during the first tutorial when a page opens and closes.</summary>
    static readonly Dictionary<string, (SequentialValue Opened, SequentialValue? Closed)> Funnel = new()
    {
        ["tutorial_0012"] = (TUTORIAL_6, TUTORIAL_7),
        ["tutorial_0020"] = (TUTORIAL_8, TUTORIAL_9),
        ["tutorial_0040"] = (TUTORIAL_10, TUTORIAL_11),
        ["tutorial_0050"] = (TUTORIAL_12, null),
        ["tutorial_0051"] = (TUTORIAL_13, TUTORIAL_14),
    };

    /// <summary>A page is on its way or open. The play stands still meanwhile.</summary>
    public bool IsOpenDialog { get; private set; }

    /// <summary>Shows a page. There is one at a time: a second is ignored.</summary>
    public void OpenHowToPlayDialog(string folderName, string assetName)
    {
        if (!IsOpenDialog)
            Start(ShowPage(folderName, assetName));
    }

    IEnumerator<Wait> ShowPage(string package, string asset)
    {
        IsOpenDialog = Play.IsSkillPause = true;
        var isCounted = _isSequential && Funnel.ContainsKey(asset);
        if (isCounted)
            TutorialFunnel.Send(Funnel[asset].Opened);

        HowToPlayDialog? dialog = null;
        using (new Busy())
        {
            var page = TutorialPage.Create();
            page.Object.Hide();
            yield return Start(page.Load(package, asset));
            BaseDialog.DialogParams param = new(BaseDialog.DialogSize.AUTO) { OnInit = Fill };
            yield return DialogManager.Inst.CreateDialogAsync(
                HowToPlayDialog.PATH,
                DialogManager.DialogType.NONE,
                param
            );

            void Fill(BaseDialog opened)
            {
                dialog = (HowToPlayDialog)opened;
                dialog.SetTitlePlateActive(true);
                page.Object.Show();
                dialog.AddContent(page.Object);
                AddNextButton(dialog);
            }
        }
        yield return Wait.While(() => dialog.Exists());

        IsOpenDialog = Play.IsSkillPause = false;
        if (isCounted && Funnel[asset].Closed is { } closed)
            TutorialFunnel.Send(closed);
    }

    static void AddNextButton(BaseDialog dialog) =>
        new FooterButton(dialog.Object, "ButtonNextStep", NextButtonPlace).Add(
            AppDefine.ButtonName.CenterNext,
            dialog.ButtonSortingOrder,
            () => DialogManager.Inst.DeleteDialog(dialog.DialogID)
        );
}
