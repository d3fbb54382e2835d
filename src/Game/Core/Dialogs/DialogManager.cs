namespace Lumo;

/// <summary>Opens, stacks and deletes the dialogs of the active scene.</summary>
public sealed partial class DialogManager : Component
{
    /// <summary>The step in sorting order from one dialog to the next.</summary>
    public const int DIALOG_ID_MARGIN = 100;

    /// <summary>How much closer to the camera each dialog is.</summary>
    public const int DIALOG_DISTANCE_MARGIN = 5;

    static DialogManager? _inst;

    readonly List<BaseDialog> _dialogs = [];

    public static DialogManager Inst => Manager.Find(ref _inst);

    public bool Initialized { get; private set; }

    public int CurrentDialogNum => Dialogs.Count;

    /// <summary>How many dialogs have been opened since the app started.</summary>
    internal int OpenedCount { get; private set; }

    /// <summary>The open dialogs. One that opened during a change of scene is destroyed without being deleted.</summary>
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
    ) => Start(OpenNextFrame(Template.Load(path), path, type, param, isError));

    /// <summary>The same for a template that the caller has loaded.</summary>
    public Routine CreateDialogAsync(Template template, DialogType type, BaseDialog.DialogParams param) =>
        Start(OpenNextFrame(template, template.Path, type, param, isError: false));

    /// <summary>
    /// Opens a dialog from a template that the caller has loaded. One that throws while it opens is removed again: it
    /// would cover the screen without a working button.
    /// </summary>
    public void Open(Template template, DialogType type, BaseDialog.DialogParams param, bool isError = false)
    {
        Common.Inst.OpenBlockScreen();
        SceneObject? instance = null;
        try
        {
            instance = template.Create();
            Log.Info($"dialog {template.Name}");
            var dialog = Register(instance, isError);
            dialog.Open(type, param);
            param.OnInit?.Invoke(dialog);
        }
        catch
        {
            instance?.Destroy();
            throw;
        }
        finally
        {
            Common.Inst.CloseBlockScreen();
        }
    }

    /// <summary>Lets a dialog close, and destroys it. A second call for the same dialog waits for the first.</summary>
    public Routine DeleteDialog(int dialogID, Action? callback = null) => Start(Delete(dialogID, callback));

    /// <summary>Deletes all dialogs but errors, one after the other.</summary>
    public Routine DeleteDialogAll(Action? callback = null) => Start(DeleteAll(callback));

    /// <summary>Whether a dialog is open that was opened after <see cref="OpenedCount"/> had this value.</summary>
    internal bool HasOpenAfter(int openedCount) => Dialogs is [.., var newest] && newest.OpeningNumber > openedCount;

    internal bool IsInFront<T>()
        where T : BaseDialog => Dialogs is [.., T];

    protected override void OnStart() => Initialized = true;

    IEnumerator<Wait> OpenNextFrame(
        Template? template,
        string path,
        DialogType type,
        BaseDialog.DialogParams param,
        bool isError
    )
    {
        yield return Wait.Frame;
        if (template is null)
        {
            Log.Error($"プレハブをロードできませんでした {path}");
            Common.Inst.CloseBlockScreen();
            yield break;
        }
        Open(template, type, param, isError);
    }

    BaseDialog Register(SceneObject instance, bool isError)
    {
        var id = Dialogs.Select(static d => d.DialogID).DefaultIfEmpty().Max() + 1;
        instance.Name = $"DialogRoot{id}";
        var dialog = instance.Need<BaseDialog>();
        dialog.OpeningNumber = ++OpenedCount;
        dialog.OnCreateDialog(id, isError);
        _dialogs.Add(dialog);
        return dialog;
    }

    IEnumerator<Wait> Delete(int dialogID, Action? callback)
    {
        Common.Inst.OpenBlockScreen();
        var dialog = Find(dialogID);
        if (dialog is { IsBeingDeleted: true })
            yield return Wait.While(() => dialog.Exists());
        else if (dialog is not null)
        {
            dialog.IsBeingDeleted = true;
            yield return Start(dialog.Close(CloseType.Single));
            dialog.Object.Destroy();
            // Most screens are dialogs of one scene: without this their pictures would pile up until it ends.
            if (CurrentDialogNum == 0)
                Resources.FreeUnused();
        }
        Finish(callback);
    }

    IEnumerator<Wait> DeleteAll(Action? callback)
    {
        Common.Inst.OpenBlockScreen();
        foreach (var id in Dialogs.FindAll(static d => !d.IsError).ConvertAll(static d => d.DialogID))
            yield return DeleteDialog(id);
        Finish(callback);
    }

    /// <summary>Runs the callback and lifts the block screen, also if the callback throws.</summary>
    void Finish(Action? callback)
    {
        try
        {
            callback?.Invoke();
        }
        finally
        {
            LiftBlockScreen();
        }
    }

    /// <summary>Lifts the block screen, unless another dialog is still closing and could be pressed again.</summary>
    void LiftBlockScreen()
    {
        if (!Dialogs.Exists(static dialog => dialog.IsBeingDeleted))
            Common.Inst.CloseBlockScreen();
    }

    BaseDialog? Find(int dialogID) => Dialogs.Find(d => d.DialogID == dialogID);
}
