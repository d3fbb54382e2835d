namespace Lumo;

/// <summary>A question whose buttons come from the showdown's package: which team, and whether really that one.</summary>
public sealed class ShowdownChooseDialog : BaseDialog
{
    public void AnswerBy(SceneObject plate, DialogManager.InputType answer) =>
        plate.GetInChildren<Button>()?.Clicked.Add(() => Answer(answer));
}
