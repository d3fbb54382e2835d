using static Lumo.AppDefine;
using static Lumo.BaseDialog;
using static Lumo.DialogManager;

namespace Lumo;

/// <summary>
/// A dialog over the home screen, with the footer's buttons and the display mode that it borrows. Both go back when the
/// dialog begins to close, whoever deletes it and whatever becomes of the routine that opened it. In the gacha's scene
/// it borrows that scene's footer, and there is no mode.
/// </summary>
/// <example>
/// <code>
/// var popup = new HomeDialog { Mode = DisplayMode.INFORMATION };
/// yield return popup.Open&lt;RewardScoreDialog&gt;(RewardScoreDialog.PATH, dialog => dialog.ChangeText(reward));
/// </code>
/// </example>
public sealed class HomeDialog
{
    readonly List<(FooterButton Button, FooterButton.FooterButtonInfo Entry)> _pushed = [];
    IFooter? _footer;
    HomeManager? _home;
    DisplayMode _modeAfter;
    bool _hasGivenBack;

    /// <summary>The mode while the dialog is open. None leaves the mode alone.</summary>
    public DisplayMode? Mode { get; init; }

    /// <summary>The mode afterwards. None is the mode that the dialog found.</summary>
    public DisplayMode? ModeAfter { get; init; }

    /// <summary>It opens by itself, and so with a sound. Any other is heard by the button that opens it.</summary>
    public bool IsUnasked { get; init; }

    /// <summary>The footer's buttons. One without an entry stays behind the dialog.</summary>
    public FooterEntry? Center { get; set; } = FooterEntry.Close;
    public FooterEntry? Left { get; set; }
    public FooterEntry? Right { get; set; }

    /// <summary>Takes the dialog's answers. Without it, the first answer closes the dialog.</summary>
    public Action<InputType>? OnAnswer { get; set; }

    /// <summary>Runs once, as the dialog begins to close and footer and mode are back; not when the player leaves home.</summary>
    public Action? OnClosing { get; set; }

    /// <summary>The dialog, once it is there.</summary>
    public BaseDialog? Dialog { get; private set; }

    /// <summary>The last answer; none if the dialog was closed without one.</summary>
    public InputType? Answer { get; private set; }

    bool IsOpen => Dialog.Exists() && !Dialog!.IsBeingDeleted;

    /// <summary>Opens a dialog that fills itself. The routine ends when the dialog has gone.</summary>
    public Routine Open(string path, string title = "") => Open<BaseDialog>(path, static _ => { }, title);

    /// <summary>Opens a dialog and fills it; by then it has the footer and its mode.</summary>
    public Routine Open<T>(string path, Action<T> fill, string title = "", DialogType buttons = DialogType.NONE)
        where T : BaseDialog =>
        Open(path, buttons, new DialogParams(DialogSize.AUTO) { Title = title, OnInit = dialog => fill((T)dialog) });

    public Routine Open(string path, DialogType buttons, DialogParams param) =>
        Run(DialogManager.Inst.CreateDialogAsync(path, buttons, Prepare(param)));

    /// <summary>Opens a short text that the footer closes.</summary>
    public Routine Tell(string text, DialogSize size = DialogSize.SS) =>
        Tell(new DialogParams(size) { Content = text });

    public Routine Tell(DialogParams param) => Open("Dialogs/DialogRoot", DialogType.NONE, param);

    /// <summary>Loads a package's template and opens it. Nothing opens if it can't be loaded or the scene has changed.</summary>
    public Routine OpenFromPackage<T>(string package, string asset, Action<T> fill)
        where T : BaseDialog
    {
        var scene = Scenes.Active;
        return DialogManager.Inst.Start(Steps());

        IEnumerator<Wait> Steps()
        {
            using var busy = new Busy();
            var loading = AssetBundleManager.Instance.LoadAssetAsync<Template>(package, asset);
            yield return loading;
            if (loading.GetAsset<Template>() is { } template && Scenes.Active == scene)
                yield return Open(template, fill);
        }
    }

    /// <summary>Opens a dialog from a template that is loaded already.</summary>
    public Routine Open<T>(Template template, Action<T> fill)
        where T : BaseDialog
    {
        var param = new DialogParams(DialogSize.AUTO) { OnInit = dialog => fill((T)dialog) };
        return Run(DialogManager.Inst.CreateDialogAsync(template, DialogType.NONE, Prepare(param)));
    }

    /// <summary>Opens a dialog in this frame instead of the next, for a player who has already waited for a reply.</summary>
    public Routine OpenAtOnce<T>(Template template, Action<T> fill)
        where T : BaseDialog
    {
        var param = new DialogParams(DialogSize.AUTO) { OnInit = dialog => fill((T)dialog) };
        return Run(DialogManager.Inst.Start(Opening()));

        // As a routine, so that a dialog that throws still gives back what it has borrowed.
        IEnumerator<Wait> Opening()
        {
            DialogManager.Inst.Open(template, DialogType.NONE, Prepare(param));
            yield break;
        }
    }

    /// <summary>Gives everything back and deletes the dialog. The routine ends when it has gone.</summary>
    public Routine Close()
    {
        var deletion = DialogManager.Inst.DeleteDialog(Dialog.OrNone()?.DialogID ?? 0);
        GiveBack();
        return deletion;
    }

    /// <summary>Changes what the dialog has on a button, or claims one more. None gives the button back.</summary>
    public void Set(FooterButton button, FooterEntry? entry)
    {
        if (!IsOpen)
            return;
        foreach (var (_, old) in _pushed.FindAll(pushed => pushed.Button == button))
            button.Remove(old);
        if (entry is not null)
            _pushed.Add(
                (button, button.Add(entry.Sprite, Dialog!.ButtonSortingOrder, entry.Action ?? (() => Close())))
            );
    }

    DialogParams Prepare(DialogParams param)
    {
        param.OnInit = Borrow + param.OnInit;
        param.OnResult += (answer, _, _) => Take(answer);
        return param;
    }

    // The routine belongs to the dialog manager, so it lasts as long as the dialog even if the opener is stopped.
    Routine Run(Routine opening) => DialogManager.Inst.Start(Watch(opening));

    IEnumerator<Wait> Watch(Routine opening)
    {
        yield return opening;
        yield return Wait.While(() => IsOpen);
        GiveBack();
        yield return Wait.While(() => Dialog.Exists());
    }

    void Take(InputType answer)
    {
        Answer = answer;
        if (OnAnswer is null)
            Close();
        else
            OnAnswer(answer);
    }

    void Borrow(BaseDialog dialog)
    {
        Dialog = dialog;
        _footer = IFooter.Current;
        if (_footer is null)
            return;
        if (HomeManager.Inst is { } home)
            BorrowMode(home);
        if (IsUnasked)
            SoundManager.Inst.PlaySE(SE.RANKING_SLIDE);
        _footer.BeforeOpenDialog();
        Set(_footer.ButtonCenter, Center);
        Set(_footer.ButtonLeft, Left);
        if (_footer.ButtonRight is { } right)
            Set(right, Right);
    }

    void BorrowMode(HomeManager home)
    {
        _home = home;
        _modeAfter = ModeAfter ?? home.GetDisplayMode();
        home.OpenDialogs.Add(this);
        if (Mode is { } mode)
            home.ChangeDisplayMode(mode);
    }

    void GiveBack()
    {
        if (_hasGivenBack || _footer is null || _footer != IFooter.Current || _home is { IsLeaving: true })
            return;
        _hasGivenBack = true;
        _pushed.ForEach(static pushed => pushed.Button.Remove(pushed.Entry));
        _footer.AfterCloseDialog();
        if (_home is not null)
        {
            RestoreMode(_home);
            _home.OpenDialogs.Remove(this);
        }
        OnClosing?.Invoke();
    }

    /// <summary>Below another dialog with a mode, the mode stays: that dialog will restore it in this one's place.</summary>
    void RestoreMode(HomeManager home)
    {
        if (!ChangesMode(this))
            return;
        var above = home.OpenDialogs.SkipWhile(dialog => dialog != this).Skip(1).FirstOrDefault(ChangesMode);
        if (above is null)
            home.ChangeDisplayMode(_modeAfter);
        else
            above._modeAfter = above.ModeAfter ?? _modeAfter;

        static bool ChangesMode(HomeDialog dialog) => (dialog.Mode ?? dialog.ModeAfter) is not null;
    }
}
