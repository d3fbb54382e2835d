namespace Lumo;

/// <summary>The scene that the app starts with: the maker's logo, which a touch cuts short.</summary>
public sealed class AppLaunch : Component
{
    const float FadeTime = 0.5f;
    const float LogoTime = 1.5f;

    State _state = State.START;
    bool _initialized;
    bool _enableSkip;
    Image _fade = null!;
    SceneObject _waiting = null!;

    public enum State
    {
        NONE = 0,
        START = 1,
        DORV_LOGO = 2,
        TAMRIN_LOGO = 3,
        NEXT_SCENE = 4,
    }

    public void ChangeState(State state)
    {
        if (state == _state)
            return;
        _state = state;
        switch (state)
        {
            case State.NEXT_SCENE:
                StopAll();
                Scenes.Load(AppDefine.SceneName.Title);
                break;
            case State.TAMRIN_LOGO:
                Start(StartTamrinLogoAnimation());
                break;
            case State.DORV_LOGO:
                ChangeState(State.TAMRIN_LOGO);
                break;
        }
    }

    /// <summary>Shows why the game can't start. An empty reason hides the message.</summary>
    /// <param name="details">For whoever can mend it.</param>
    public void ShowTrouble(string reason, string details)
    {
        var trouble = Scenes.Need("AppLaunchCanvas").Need("Trouble");
        trouble.Need<Label>("Reason").Text = reason;
        trouble.Need<Label>("Details").Text = details;
        (trouble.Active, _waiting.Active) = (reason.Length > 0, reason.Length == 0);
    }

    protected override void OnCreate()
    {
        var canvas = Scenes.Need("AppLaunchCanvas");
        (_fade, _waiting) = (canvas.Need<Image>("ImageBG"), canvas.Need("Waiting"));
    }

    protected override void OnStart() => Start(WaitForHub());

    protected override void OnUpdate()
    {
        if (!_initialized)
            return;
        if (_state == State.START)
            ChangeState(State.TAMRIN_LOGO);
        else if (_state == State.TAMRIN_LOGO && _enableSkip && Input.Touches is [{ IsDown: true }, ..])
            ChangeState(State.NEXT_SCENE);
    }

    IEnumerator<Wait> WaitForHub()
    {
        yield return Wait.Until(static () => Common.Inst is { Initialized: true });
        _initialized = true;
    }

    IEnumerator<Wait> StartTamrinLogoAnimation()
    {
        _waiting.Hide();
        yield return Start(Fade.FadeOut(_fade, FadeTime));
        _enableSkip = true;
        yield return Wait.Seconds(LogoTime);
        yield return Start(Fade.FadeIn(_fade, FadeTime));
        ChangeState(State.NEXT_SCENE);
    }
}
