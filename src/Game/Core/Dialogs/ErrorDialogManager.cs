namespace Lumo;

/// <summary>Opens error dialogs and hands the player's answer to the caller.</summary>
public sealed class ErrorDialogManager : Component
{
    const string PATH = "Dialogs/ErrorDialog";

    static ErrorDialogManager? _inst;

    /// <summary>What each answer of the dialog means to the caller.</summary>
    static readonly Dictionary<DialogManager.InputType, InputType> Answers = new()
    {
        [DialogManager.InputType.ERROR_CLOSE] = InputType.CLOSE,
        [DialogManager.InputType.ERROR_RETRY] = InputType.RETRY,
        [DialogManager.InputType.ERROR_CANCEL] = InputType.CANCEL,
        [DialogManager.InputType.ERROR_TITLE] = InputType.TITLE,
    };

    InputType _lastAnswer;

    public enum Type
    {
        /// <summary>A tap anywhere closes it.</summary>
        NONE = 0,
        CLOSE_ONLY = 1,
        RETRY_CANCEL = 2,
        RETRY_TITLE = 3,
    }

    public enum InputType
    {
        CLOSE = 0,
        RETRY = 1,
        CANCEL = 2,
        TITLE = 3,
    }

    public static ErrorDialogManager Inst => Manager.Find(ref _inst, "ErrorManager is not exists!!");

    public bool Initialized { get; private set; }

    /// <summary>From the opening of any error dialog until one has been answered.</summary>
    public bool IsOpen { get; private set; }

    public InputType GetInputType() => _lastAnswer;

    /// <summary>Opens an error dialog. The action runs as soon as the player has answered.</summary>
    public void Open(Type type, string errorCode, string errorBody, Action<InputType>? action = null)
    {
        var param = new BaseDialog.DialogParams(BaseDialog.DialogSize.AUTO)
        {
            OnInit = dialog => ((ErrorDialog)dialog).Init(type, errorCode, errorBody),
            OnResult = (answer, id, _) => Answer(Answers[answer], id, action),
        };
        DialogManager.Inst.CreateDialogAsync(PATH, DialogManager.DialogType.NONE, param, isError: true);
        IsOpen = true;
    }

    /// <summary>Called at a change of scene, which destroys an open error dialog unanswered.</summary>
    public void Reset() => IsOpen = false;

    protected override void OnStart() => Initialized = true;

    void Answer(InputType answer, int dialogID, Action<InputType>? action)
    {
        _lastAnswer = answer;
        try
        {
            action?.Invoke(answer);
        }
        finally
        {
            IsOpen = false;
            DialogManager.Inst.DeleteDialog(dialogID);
        }
    }
}
