using System.Numerics;

namespace Lumo;

/// <summary>
/// A window above the screen that opened it. Its answer reaches the opener through <see cref="DialogParams.OnResult"/>;
/// the dialog stays until the opener deletes it.
/// </summary>
public partial class BaseDialog : Component
{
    protected SceneObject _window = null!;
    protected Animator? _animator;

    SceneObject? _buttonYes;
    SceneObject? _buttonNo;
    SceneObject? _buttonOk;
    SceneObject? _buttonYesBG;
    SceneObject? _buttonNoBG;
    SceneObject? _buttonOkBG;
    SceneObject? _object3D;
    SceneObject? _titlePlate;
    Label? _title;
    Label? _content;
    Action<DialogManager.InputType, int, BaseDialog>? _onResult;
    bool _isClosing;
    bool _isAside;

    public int DialogID { get; private set; }

    public int DialogSortingOrder { get; private set; }

    /// <summary>Where the window was in the world when the dialog opened.</summary>
    public Vector3 DialogPosition3D { get; private set; }

    /// <summary>Footer buttons with this order show above the dialog and below the next one.</summary>
    public int ButtonSortingOrder => DialogSortingOrder + 50;

    public int InactiveSortingOrder => DialogSortingOrder - 1;

    /// <summary>The renderers within the dialog's Object3D, which are raised along with the dialog.</summary>
    public Renderer[] Renderers { get; set; } = [];

    /// <summary>Counts all dialogs of this run, whereas ids are used again.</summary>
    internal int OpeningNumber { get; set; }
    internal bool IsBeingDeleted { get; set; }

    /// <summary>Something waits for the player's answer, whatever else closes.</summary>
    internal bool IsError { get; private set; }

    /// <summary>
    /// False once the dialog closes. The block screen can't see to that for error dialogs, which lie above it.
    /// </summary>
    bool TakesAnswers => !_isClosing && !IsBeingDeleted;

    public virtual void Open(DialogManager.DialogType buttonType, DialogParams param)
    {
        SetWindow(param);
        _onResult = param.OnResult;
        foreach (var part in (SceneObject?[])[_buttonOk, _buttonYes, _buttonNo, _buttonOkBG, _buttonYesBG, _buttonNoBG])
            part?.Hide();
        if (buttonType == DialogManager.DialogType.OK)
            ShowButton(_buttonOk, _buttonOkBG, DialogManager.InputType.OK, OnButtonOK);
        if (buttonType == DialogManager.DialogType.YES_NO)
        {
            ShowButton(_buttonYes, _buttonYesBG, DialogManager.InputType.YES, OnButtonYES);
            ShowButton(_buttonNo, _buttonNoBG, DialogManager.InputType.NO, OnButtonNO);
        }
    }

    public virtual void SetWindow(DialogParams param)
    {
        if (param is { Width: > 0, Height: > 0 })
            _window.Place.Size = new Vector2(param.Width, param.Height);
        if (param.Title.Length == 0)
            _titlePlate?.Hide();
        if (_title is not null)
        {
            _title.Alignment = param.TitleAlignment;
            if (param.Title.Length > 0)
                _title.Text = param.Title;
        }
        if (_content is null)
            return;
        _content.Alignment = param.ContentAlignment;
        _content.FontSize = param.FontSize;
        _content.Tags &= param.Tags;
        if (param.Content.Length > 0)
            _content.Text = param.Content;
        if (param.AdjustContent)
            _content.Place.AnchoredPosition += new Vector2(0, 50);
    }

    /// <summary>Plays the closing animation. The dialog exists until it is deleted.</summary>
    public virtual IEnumerator<Wait> Close(DialogManager.CloseType closeType)
    {
        _isClosing = true;
        if (_isAside)
            yield break;
        _animator.OrNone()?.Play("Dialog@close");
        yield return Wait.Frame;
        // The scene may have gone meanwhile, and the dialog with it.
        if (_animator.Exists())
            yield return new WaitForAnimation(_animator);
    }

    /// <summary>Has the dialog disappear as if it closed, and come back later.</summary>
    public void StepAside(bool isAside)
    {
        if (IsBeingDeleted || isAside == _isAside)
            return;
        _isAside = isAside;
        _animator.OrNone()?.Play(isAside ? "Dialog@close" : "Dialog@open");
    }

    public virtual void OnButtonOK() => Start(Close(DialogManager.CloseType.Single));

    public virtual void OnButtonNO() => Start(Close(DialogManager.CloseType.Single));

    public virtual void OnButtonYES() => Start(Close(DialogManager.CloseType.Single));

    /// <summary>Puts the dialog above all that were opened before it. An error dialog stands above everything.</summary>
    internal void OnCreateDialog(int dialogID, bool isError)
    {
        DialogID = dialogID;
        DialogSortingOrder = dialogID * DialogManager.DIALOG_ID_MARGIN;
        IsError = isError;
        if (isError)
            Object.Need<Canvas>().Camera = Scenes.Need("ErrorCamera").Need<Camera>();
        else
            Object.GetAll<Canvas>().FindAll(static c => c.Object.IsShown).ForEach(Raise);
        DialogPosition3D = _window.Place.Position;
        if (_object3D is null)
            return;
        var canvas = Object.Need<Canvas>("Canvas");
        var position = canvas.Place.Position;
        _object3D.Place.Position = new Vector3(position.X, position.Y, canvas.PlaneDistance);
        foreach (var renderer in Renderers)
            renderer.SortingOrder += DialogSortingOrder;
    }

    /// <summary>Hands the opener an answer. A dialog's own buttons call this as the standard ones do.</summary>
    public void Answer(DialogManager.InputType answer)
    {
        if (TakesAnswers)
            _onResult?.Invoke(answer, DialogID, this);
    }

    protected override void OnCreate()
    {
        _animator = Get<Animator>();
        _window = Object.Need("Window");
        _buttonYes = Object.Find("ButtonYes");
        _buttonNo = Object.Find("ButtonNo");
        _buttonOk = Object.Find("ButtonOk");
        _buttonYesBG = Object.Find("ButtonYesBG");
        _buttonNoBG = Object.Find("ButtonNoBG");
        _buttonOkBG = Object.Find("ButtonOkBG");
        _object3D = Object.Find("Object3D");
        _titlePlate = _window.Find("TitlePlate");
        _title = _window.Find("Title")?.Get<Label>();
        _content = _window.Find("Content")?.Get<Label>();
    }

    void Raise(Canvas canvas)
    {
        canvas.SortingOrder += DialogSortingOrder;
        canvas.Camera = Camera.Main;
        canvas.PlaneDistance = 100 - DialogManager.DIALOG_DISTANCE_MARGIN * DialogID;
    }

    void ShowButton(SceneObject? button, SceneObject? background, DialogManager.InputType answer, Action ownAnswer)
    {
        background?.Show();
        button?.Show();
        button
            ?.Get<Button>()
            ?.Clicked.Add(() =>
            {
                if (_onResult is not null)
                    Answer(answer);
                else if (TakesAnswers)
                    ownAnswer();
            });
    }
}
