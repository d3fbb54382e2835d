namespace Tamrin.Ralto.Tessel;

/// <summary>
/// Plays scenarios on a stage: text letter by letter in a balloon, characters and backgrounds, sounds, and choices. The
/// scene gives it the stage's parts. Whatever the reader touches to go on has to call <c>OnTouchTrigger</c>.
/// </summary>
public sealed partial class ScriptEngineADV : ScriptEngineCore
{
    /// <summary>How long each of the next letters of this line takes, in seconds.</summary>
    readonly Queue<float> _syncDelayQueue = new();

    ScriptEngineADVStatus _status = null!;
    ScriptTextController _textController = null!;
    ScriptLinkController _linkController = null!;
    ScriptBackLogController _backLogController = null!;
    ScriptCurtainController _curtainController = null!;

    /// <summary>Where the shown text begins in the present line, which may have been cleared midway.</summary>
    int _serifStart;

    bool _isCurtainAwaited;
    Routine? _closing;

    /// <summary>Shows the stage from the moment in which the curtain opens for "Main".</summary>
    public SceneObject AdvCamera { get; set; } = null!;

    /// <summary>Holds all that is shown while a script is open.</summary>
    public SceneObject AdvCanvas { get; set; } = null!;

    /// <summary>Its children are the stage's named points.</summary>
    public SceneObject PanelAlign { get; set; } = null!;

    public SceneObject PanelBalloon { get; set; } = null!;

    public SceneObject PanelLink { get; set; } = null!;

    public SceneObject PanelBackLog { get; set; } = null!;

    public SceneObject PanelCurtain { get; set; } = null!;

    public SceneObject ButtonExit { get; set; } = null!;

    public SceneObject ToggleSkip { get; set; } = null!;

    /// <summary>Holds script and stage. A curtain that the script waits for does so too, whatever the host says.</summary>
    public override bool IsPause
    {
        get => base.IsPause || _isCurtainAwaited;
        set
        {
            base.IsPause = value;
            PassPauseOn();
        }
    }

    public override bool IsWaitMark
    {
        get => _textController.IsWaitMark;
        set => _textController.IsWaitMark = value;
    }

    public override bool IsSkipButton
    {
        get => ToggleSkip.Active;
        set => ToggleSkip.Active = value;
    }

    public override bool IsExitButton
    {
        get => ButtonExit.Active;
        set => ButtonExit.Active = value;
    }

    /// <summary>The curtain falls for the last time.</summary>
    bool IsClosing => _closing is { HasEnded: false };

    public override void Open(string scriptText)
    {
        base.Open(scriptText);
        AdvCanvas.Show();
        IsWaitMark = false;
    }

    public override bool Close()
    {
        if (!base.Close())
            return false;
        AdvCanvas.Hide();
        AdvCamera.Hide();
        return true;
    }

    public override void OnLinkTrigger(ScriptLinkController.ScriptLink link)
    {
        ToggleSkip.Need<Toggle>().IsOn = false;
        base.OnLinkTrigger(link);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Align = new ScriptAlign(PanelAlign);
        _status = Object.GetOrAdd<ScriptEngineADVStatus>();
        _textController = PanelBalloon.Need<ScriptTextController>();
        _backLogController = PanelBackLog.Need<ScriptBackLogController>();
        _curtainController = PanelCurtain.Need<ScriptCurtainController>();
        _linkController = PanelLink.Need<ScriptLinkController>();
        _linkController.Init(this);
        ToggleSkip.Need<Toggle>().Changed.Add(OnSkipTrigger);
        ButtonExit.Need<Button>().Clicked.Add(OnExitTrigger);
    }

    /// <summary>Points and pause belong to this stage alone.</summary>
    protected override void OnDestroy() => (Align, ScriptStageEffectController.IsPause) = (new ScriptAlign(), false);

    protected override void OnMainActionStart()
    {
        // "Setup" itself may have ended the script.
        if (IsClosing)
            return;
        AdvCamera.Show();
        _curtainController.Open(speed: 1);
        Start(AwaitCurtain());
    }

    /// <summary>The curtain falls once, however many things end the script meanwhile.</summary>
    protected override void OnMainActionEnd()
    {
        if (IsInited && !IsClosing)
            _closing = Start(CloseMainAction());
    }

    protected override void OnNewLine()
    {
        _textController.Commit();
        _syncDelayQueue.Clear();
        _serifStart = 0;
    }

    protected override void OnEndOfLine(ScriptLine line) => _backLogController.Add(line.PlayedText);

    protected override bool Execute(ScriptLine line)
    {
        // A tag shows with the letter behind it, but the commands between the two come first.
        while (line.PassTag())
        {
            if (line.HasCommand)
                return false;
        }
        if (line.IsOver)
            return true;
        line.PassLetter();
        _textController.LiveSerif = RichText.OpenTags(line.Text[.._serifStart]) + line.PlayedText[_serifStart..];
        var delay = _syncDelayQueue.TryDequeue(out var own) ? own : _status.WordDelay;
        if (!IsHurried && _status.WordDelay > 0)
            SetDelay(delay);
        return false;
    }

    /// <summary>What still opens or closes the curtain for this script ends with it.</summary>
    protected override void ResetAll()
    {
        StopAll();
        base.ResetAll();
        _textController.ClearAll();
        _linkController.Clear();
        _backLogController.ClearAll();
        _curtainController.Closed();
        ToggleSkip.Need<Toggle>().IsOn = false;
    }

    /// <summary>While the reader skips, poses change without a fade.</summary>
    protected override void SetSkip(bool isSkip)
    {
        base.SetSkip(isSkip);
        foreach (var chara in ResourceManager.ImageCharaDict.Values)
            chara.UseFadeTrans = !isSkip;
    }

    IEnumerator<Wait> CloseMainAction()
    {
        _curtainController.Close(speed: 1);
        yield return Start(AwaitCurtain());
        Close();
    }

    /// <summary>Holds script and stage until the curtain has come to its place.</summary>
    IEnumerator<Wait> AwaitCurtain()
    {
        try
        {
            _isCurtainAwaited = true;
            PassPauseOn();
            do yield return Wait.Frame;
            while (!_curtainController.IsDone);
        }
        finally
        {
            _isCurtainAwaited = false;
            PassPauseOn();
        }
    }

    void PassPauseOn() => ScriptStageEffectController.IsPause = IsPause;
}
