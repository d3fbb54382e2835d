using System.Numerics;

namespace Lumo;

/// <summary>An error's code and message, with the buttons that belong to its kind.</summary>
public sealed class ErrorDialog : BaseDialog
{
    const float ButtonDelay = 0.3f;

    /// <summary>The template's buttons, each with its answer and with what the log says when it is pressed.</summary>
    static readonly (string Name, DialogManager.InputType Answer, string Entry)[] Buttons =
    [
        ("ButtonRetry", DialogManager.InputType.ERROR_RETRY, "リトライボタン"),
        ("ButtonCancel", DialogManager.InputType.ERROR_CANCEL, "キャンセルボタン"),
        ("ButtonTitle", DialogManager.InputType.ERROR_TITLE, "タイトルボタン"),
        ("ButtonFullScreen", DialogManager.InputType.ERROR_CLOSE, "閉じるボタン"),
    ];

    SceneObject _retry = null!;
    SceneObject _cancel = null!;
    SceneObject _title = null!;
    SceneObject _fullScreen = null!;
    SceneObject _panel = null!;
    SceneObject? _buttonClose;
    Label _errorCode = null!;
    Label _errorBody = null!;

    public override void Open(DialogManager.DialogType buttonType, DialogParams param)
    {
        base.Open(buttonType, param);
        foreach (var (name, answer, entry) in Buttons)
        {
            Object
                .Need<Button>(name)
                .Clicked.Add(() =>
                {
                    Log.Info(entry);
                    Answer(answer);
                });
        }
    }

    public void Init(ErrorDialogManager.Type type, string errorCode, string errorBody)
    {
        _retry.Active = type is ErrorDialogManager.Type.RETRY_CANCEL or ErrorDialogManager.Type.RETRY_TITLE;
        _cancel.Active = type == ErrorDialogManager.Type.RETRY_CANCEL;
        _title.Active = type == ErrorDialogManager.Type.RETRY_TITLE;
        _fullScreen.Active = type == ErrorDialogManager.Type.NONE;
        if (type == ErrorDialogManager.Type.CLOSE_ONLY)
            CreateCloseButton();
        _errorCode.Text = "エラーコード：" + errorCode;
        _errorBody.Text = errorBody.Replace("\\n", "\n");
        Start(ShowButton());
    }

    /// <summary>Shows the close button once the opening animation is over.</summary>
    public IEnumerator<Wait> ShowButton()
    {
        yield return Wait.RealSeconds(ButtonDelay);
        yield return new WaitForAnimation(_animator);
        _buttonClose?.Show();
    }

    protected override void OnCreate()
    {
        _animator = Get<Animator>();
        _window = Object.Need("Window");
        _panel = Object.Need("PanelDialog");
        _retry = Object.Need("Retry");
        _cancel = Object.Need("Cancel");
        _title = Object.Need("Title");
        _fullScreen = Object.Need("ButtonFullScreen");
        _errorCode = Object.Need<Label>("TextErrorCode");
        _errorBody = Object.Need<Label>("TextErrorBody");
    }

    void CreateCloseButton()
    {
        _buttonClose = Template.Load("Buttons/ButtonPuni")!.Create(_panel);
        _buttonClose.Name = "ButtonClose";
        _buttonClose.SetLayer(Layer.Error);
        _buttonClose.Place.LocalPosition = new Vector3(0, -450, 0);
        _buttonClose.Need<ButtonController>().SetSprite(AppDefine.ButtonName.CenterClose);
        _buttonClose
            .Need<Button>()
            .Clicked.Add(() =>
            {
                _buttonClose.Hide();
                Answer(DialogManager.InputType.ERROR_CLOSE);
            });
        _buttonClose.Hide();
    }
}
