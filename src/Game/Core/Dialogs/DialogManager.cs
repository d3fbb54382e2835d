namespace Lumo;

/// <summary>Opens, stacks and deletes the dialogs of the active scene.</summary>
public sealed partial class DialogManager : Component
{
    /// <summary>What each dialog's drawing order has over the one below it.</summary>
    public const int DIALOG_ID_MARGIN = 100;

    /// <summary>How much closer to the camera each dialog is.</summary>
    public const int DIALOG_DISTANCE_MARGIN = 5;

    static DialogManager? _inst;

    readonly List<BaseDialog> _dialogs = [];

    public static DialogManager Inst => Manager.Find(ref _inst, "DialogManager is not exists!!");

    public bool Initialized { get; private set; }

    public int CurrentDialogNum => Dialogs.Count;

    /// <summary>Those that are still there: one that opens between two scenes ends without anybody deleting it.</summary>
    List<BaseDialog> Dialogs
    {
        get
        {
            _dialogs.RemoveAll(static dialog => !dialog.Exists());
            return _dialogs;
        }
    }

    /// <summary>Forgets all dialogs, which end with their scene.</summary>
    public void Initialize() => _dialogs.Clear();

    /// <summary>Opens a built-in dialog. Waiting for this is waiting for the dialog to be there, not for its answer.</summary>
    public Routine CreateDialogAsync(
        string path,
        DialogType type,
        BaseDialog.DialogParams param,
        bool isError = false
    ) => Start(LoadAndOpen(path, type, param, isError));

    /// <summary>
    /// Opens a dialog and lasts until it has gone, by its answer or with its scene. The connecting sign, which would cover
    /// it, gives way as long.
    /// </summary>
    public Routine ShowUntilGone(
        string path,
        DialogType type,
        BaseDialog.DialogParams param,
        Action? onGone,
        bool isError = false
    ) => Start(OpenAndOutlast(path, type, param, onGone, isError));

    /// <summary>Opens a dialog from a template that the caller has loaded.</summary>
    public void Open(Template template, DialogType type, BaseDialog.DialogParams param, bool isError = false)
    {
        Common.Inst.OpenBlockScreen();
        var id = Dialogs.Select(static d => d.DialogID).DefaultIfEmpty().Max() + 1;
        var instance = template.Create();
        Log.Info($"dialog {template.Name}");
        instance.Name = $"DialogRoot{id}";
        var dialog = instance.Need<BaseDialog>();
        dialog.OnCreateDialog(id, isError);
        _dialogs.Add(dialog);
        dialog.Open(type, param);
        Finish(() => param.OnInit?.Invoke(dialog));
    }

    /// <summary>Lets a dialog close, and destroys it.</summary>
    public Routine DeleteDialog(int dialogID, Action? callback = null) => Start(Delete(dialogID, callback));

    /// <summary>Deletes all dialogs, one after the other.</summary>
    public Routine DeleteDialogAll(Action? callback = null) => Start(DeleteAll(callback));

    protected override void OnStart() => Initialized = true;

    IEnumerator<Wait> LoadAndOpen(string path, DialogType type, BaseDialog.DialogParams param, bool isError)
    {
        var template = Template.Load(path);
        yield return Wait.Frame;
        if (template is null)
        {
            Log.Error($"プレハブをロードできませんでした {path}");
            Common.Inst.CloseBlockScreen();
            yield break;
        }
        Open(template, type, param, isError);
    }

    IEnumerator<Wait> OpenAndOutlast(
        string path,
        DialogType type,
        BaseDialog.DialogParams param,
        Action? onGone,
        bool isError
    )
    {
        var wasLoading = LoadingIconManager.Inst.IsShowing;
        if (wasLoading)
            LoadingIconManager.Inst.Hide();
        BaseDialog? opened = null;
        param.OnInit += dialog => opened = dialog;
        yield return CreateDialogAsync(path, type, param, isError);
        yield return Wait.While(() => opened.Exists());
        onGone?.Invoke();
        if (wasLoading)
            LoadingIconManager.Inst.Show();
    }

    IEnumerator<Wait> Delete(int dialogID, Action? callback)
    {
        Common.Inst.OpenBlockScreen();
        if (Find(dialogID) is { } dialog)
        {
            yield return Start(dialog.Close(CloseType.Single));
            dialog.Object.Destroy();
        }
        Finish(callback);
    }

    IEnumerator<Wait> DeleteAll(Action? callback)
    {
        Common.Inst.OpenBlockScreen();
        foreach (var id in Dialogs.ConvertAll(static d => d.DialogID))
            yield return DeleteDialog(id);
        Finish(callback);
    }

    /// <summary>Whatever the callback meets, the screen can be touched again.</summary>
    static void Finish(Action? callback)
    {
        try
        {
            callback?.Invoke();
        }
        finally
        {
            Common.Inst.CloseBlockScreen();
        }
    }

    BaseDialog? Find(int dialogID) => Dialogs.Find(d => d.DialogID == dialogID);
}
