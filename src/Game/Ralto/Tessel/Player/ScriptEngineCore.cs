using static Tamrin.Ralto.Tessel.ScriptEngineCore.WaitForCompleteFlags;

namespace Tamrin.Ralto.Tessel;

/// <summary>
/// Plays a scenario's script: text with commands in it, in named actions. "Setup" comes first, "Main" follows when all
/// that it asked for is loaded, and other actions are called. A command that fails is reported, and the script goes on.
/// </summary>
public abstract partial class ScriptEngineCore : Component
{
    const string ACTION_SETUP = "Setup";
    const string ACTION_MAIN = "Main";

    readonly Dictionary<string, ScriptEventCallBack> _eventCallBackDict = [];
    readonly Stack<ScriptCallBookmark> _exeCallBackStack = new();
    readonly WaitForCompleteFlags _exeWaitForCompleteFlags = new();
    Dictionary<string, ScriptAction> _actionList = [];
    ScriptAction? _exeAction;

    /// <summary>The index of the present line.</summary>
    int _exeProgress;

    /// <summary>Physics steps until the script goes on. Below 0 it waits for a touch.</summary>
    int _exeDelay;

    /// <summary>The reader has touched while nothing waited for that, and so gets all text up to the next wait.</summary>
    bool _exeTouchSkip;

    /// <summary>Holds the script where it is.</summary>
    public virtual bool IsPause { get; set; }

    /// <summary>Whether a script is open.</summary>
    public bool IsInited { get; private set; }

    public abstract bool IsWaitMark { get; set; }

    public abstract bool IsSkipButton { get; set; }

    public abstract bool IsExitButton { get; set; }

    protected ScriptVariableManager VariableManager { get; private set; } = null!;

    protected ScriptResourceManager ResourceManager { get; private set; } = null!;

    /// <summary>Whether the reader skips.</summary>
    protected bool IsSkip { get; private set; }

    /// <summary>Whether text appears at once instead of letter by letter.</summary>
    protected bool IsHurried => IsSkip || _exeTouchSkip;

    protected bool IsInSetup => _exeAction?.Name == ACTION_SETUP;

    protected ScriptLine? ExeLine { get; private set; }

    /// <summary>Begins a script.</summary>
    /// <exception cref="ScriptEngineException">Another script is open, or two actions have the same name.</exception>
    /// <exception cref="KeyNotFoundException">The script has no action "Setup".</exception>
    public virtual void Open(string scriptText)
    {
        if (IsInited)
            throw new ScriptEngineException("既にスクリプトが実行中です。");
        IsInited = true;
        _actionList = ScriptAction.ReadAll(scriptText);
        _exeAction = _actionList[ACTION_SETUP];
    }

    /// <summary>Ends the script at once; false if none is open.</summary>
    public virtual bool Close()
    {
        if (!IsInited)
            return false;
        ResetAll();
        return true;
    }

    /// <summary>Answers a script's "event" commands of that name, until the script is closed.</summary>
    public void SetEventCallBack(string name, ScriptEventCallBack callBack)
    {
        if (!_eventCallBackDict.TryAdd(name, callBack))
            throw new ScriptEngineException($"イベントコールバック「{name}」は既に登録されています。");
    }

    /// <summary>Gives scripts the host's own values, as "$_APP." and a key.</summary>
    public void SetAppVariableConnector(IScriptAppVariableConnector connector) =>
        VariableManager.SetAppVariableConnector(connector);

    /// <summary>The reader touched the stage.</summary>
    public void OnTouchTrigger()
    {
        if (_exeAction is null || IsPause || IsSkip || _exeWaitForCompleteFlags.Check(WAIT_USER_BUTTON))
            return;
        _exeTouchSkip = !_exeWaitForCompleteFlags.Check(WAIT_USER_TOUCH);
        if (_exeTouchSkip)
            return;
        IsWaitMark = false;
        _exeWaitForCompleteFlags.Clear(WAIT_USER_TOUCH);
    }

    /// <summary>The reader has chosen.</summary>
    public virtual void OnLinkTrigger(ScriptLinkController.ScriptLink link)
    {
        _exeTouchSkip = false;
        SetSkip(isSkip: false);
        // As a command, since a label that isn't there has to be reported like any other mistake.
        Command(["goto", link.Label]);
    }

    public void OnSkipTrigger(bool isSkip) => SetSkip(isSkip);

    public void OnExitTrigger() => OnMainActionEnd();

    protected override void OnCreate()
    {
        VariableManager = Object.Need<ScriptVariableManager>();
        ResourceManager = Object.Need<ScriptResourceManager>();
    }

    /// <summary>"Setup" is over, everything is loaded, and "Main" begins.</summary>
    protected abstract void OnMainActionStart();

    /// <summary>The script has come to its end, or is to end here.</summary>
    protected abstract void OnMainActionEnd();

    /// <summary>A line begins.</summary>
    protected abstract void OnNewLine();

    /// <summary>The present line is left, at its end or before.</summary>
    protected abstract void OnEndOfLine(ScriptLine line);

    /// <summary>Plays the next letter of a line; true if there is none.</summary>
    protected abstract bool Execute(ScriptLine line);

    protected virtual void ResetAll()
    {
        _eventCallBackDict.Clear();
        _actionList = [];
        (_exeAction, ExeLine, _exeProgress, _exeDelay) = (null, null, 0, 0);
        (IsSkip, _exeTouchSkip) = (false, false);
        _exeCallBackStack.Clear();
        _exeWaitForCompleteFlags.ClearAll();
        VariableManager.Clear();
        ResourceManager.Clear();
        (IsWaitMark, IsSkipButton, IsExitButton) = (false, true, true);
        (IsInited, IsPause) = (false, false);
    }

    protected virtual void SetSkip(bool isSkip)
    {
        IsSkip = isSkip;
        _exeWaitForCompleteFlags.Clear(MASK_CAN_SKIP_ALL);
        IsWaitMark = false;
        if (!isSkip)
            return;
        _exeDelay = 0;
        // What still moves would otherwise come too late, and undo what the script does next.
        ResourceManager.ClearStageEffectAll();
    }
}
