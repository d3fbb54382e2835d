namespace Lumo;

/// <summary>A sign-in has failed. There is never more than one of these.</summary>
public sealed class AuthErrorDialog : BaseDialog
{
    const string PATH = "Dialogs/AuthErrorDialog";
    const string MESSAGE_GENERIC_ERROR = "ログインに失敗しました";
    const string MESSAGE_AUTH_ON_RESUME_ERROR = "ログインに失敗しました\nタイトルに戻ります";

    /// <summary>For the SDK's codes that want a message of their own. So far none does.</summary>
    static readonly Dictionary<int, string> ErrorCodeMessageMap = [];

    static bool _showing;

    /// <param name="callback">Runs when the player has closed the dialog; not at all if another one is open.</param>
    public static void Create(int errorCode, Action callback) =>
        Create(ErrorCodeMessageMap.GetValueOrDefault(errorCode, MESSAGE_GENERIC_ERROR), callback);

    /// <summary>For a player who came back to the app: the way leads to the title.</summary>
    public static void CreateOnResume(Action callback) => Create(MESSAGE_AUTH_ON_RESUME_ERROR, () =>
        {
            callback();
            SceneChanger.Inst.ReturnToTitle();
        });

    /// <summary>Called at a change of scene, which destroys an open dialog unanswered.</summary>
    public static void Reset() => _showing = false;

    public override void Open(DialogManager.DialogType buttonType, DialogParams param)
    {
        base.Open(buttonType, param);
        Object.Need<Canvas>().SortingOrder = AppDefine.SortOrder.FRONT;
    }

    static void Create(string message, Action onConfirm)
    {
        if (_showing)
            return;
        _showing = true;
        var dialogs = DialogManager.Inst;
        var param = new DialogParams(DialogSize.SS)
        {
            Content = message,
            AdjustContent = true,
            OnInit = dialog => ((AuthErrorDialog)dialog).BindButton(onConfirm),
        };
        dialogs.CreateDialogAsync(PATH, DialogManager.DialogType.NONE, param);
    }

    void BindButton(Action onConfirm) =>
        Object
            .Need<Button>("ButtonConfirm")
            .Clicked.Add(() =>
            {
                _showing = false;
                DialogManager.Inst.DeleteDialog(DialogID, onConfirm);
            });
}
