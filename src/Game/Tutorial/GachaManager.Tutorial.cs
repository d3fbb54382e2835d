namespace Lumo;

public sealed partial class GachaManager
{
    private partial IEnumerator<Wait> GachaTutorial()
    {
        TutorialFunnel.Send(SequentialValue.TUTORIAL_24);
        TutorialFunnel.Send(SequentialValue.TUTORIAL_25);
        // The server may refuse the draw.
        while (GachaDraw.IsTutorialDraw)
        {
            yield return Start(
                GuideDialog.Show("Tutorial0101Dialog", () => UIRoot.Need("ButtonGacha"), () => _isDrawing)
            );
            yield return Wait.While(() => _isDrawing);
        }
        TutorialFunnel.Send(SequentialValue.TUTORIAL_26);
        yield return Start(GuideDialog.ShowButton("Tutorial0102Dialog", () => ButtonCenter.Object));
    }
}
