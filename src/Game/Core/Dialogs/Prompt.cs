using static Lumo.BaseDialog;
using static Lumo.DialogManager;

namespace Lumo;

/// <summary>
/// A dialog that closes with its first answer. A routine waits until it has gone, and then reads the answer.
/// </summary>
/// <example>
/// <code>
/// var question = Prompt.Ask("よろしいですか？");
/// yield return question;
/// if (!question.IsYes)
///     yield break;
/// </code>
/// </example>
public sealed class Prompt
{
    const string PlainDialog = "Dialogs/DialogRoot";

    readonly Routine _showing;

    Prompt(string path, DialogType buttons, DialogParams param, bool isError) =>
        _showing = DialogManager.Inst.Start(Show(path, buttons, param, isError));

    /// <summary>None if the dialog went unanswered: with its scene, or because somebody deleted it.</summary>
    public InputType? Answer { get; private set; }

    public bool IsYes => Answer == InputType.YES;

    public static implicit operator Wait(Prompt prompt) => prompt._showing;

    /// <summary>A text with the buttons yes and no.</summary>
    public static Prompt Ask(string text, DialogSize size = DialogSize.SS) =>
        Open(DialogType.YES_NO, new(size) { Content = text, AdjustContent = true });

    /// <summary>A text with the button OK.</summary>
    public static Prompt Tell(string text, DialogSize size = DialogSize.SS) =>
        Open(DialogType.OK, new(size) { Content = text, AdjustContent = true });

    /// <summary>A feature's own dialog in its template's size, filled by <paramref name="fill"/> once it is there.</summary>
    /// <param name="title">Without one the dialog's ribbon is hidden, whatever its template says.</param>
    public static Prompt Open<T>(string path, DialogType buttons, Action<T> fill, string title = "")
        where T : BaseDialog =>
        Open(buttons, new(DialogSize.AUTO) { Title = title, OnInit = dialog => fill((T)dialog) }, path);

    /// <summary>Any dialog. Its <see cref="DialogParams.OnResult"/> needn't delete it.</summary>
    public static Prompt Open(
        DialogType buttons,
        DialogParams param,
        string path = PlainDialog,
        bool isError = false
    ) => new(path, buttons, param, isError);

    IEnumerator<Wait> Show(string path, DialogType buttons, DialogParams param, bool isError)
    {
        var sign = LoadingIconManager.Inst;
        BaseDialog? opened = null;
        param.OnInit += dialog => opened = dialog;
        param.OnResult += TakeAnswer;
        sign.OpenPrompts++;
        yield return DialogManager.Inst.CreateDialogAsync(path, buttons, param, isError);
        yield return Wait.While(() => opened.Exists());
        sign.OpenPrompts--;
    }

    void TakeAnswer(InputType answer, int dialogID, BaseDialog dialog)
    {
        Answer = answer;
        DialogManager.Inst.DeleteDialog(dialogID);
    }
}
