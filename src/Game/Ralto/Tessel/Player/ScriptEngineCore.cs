using static Tamrin.Ralto.Tessel.ScriptEngineCore.WaitForCompleteFlags;

namespace Tamrin.Ralto.Tessel;

/// <summary>
/// Plays a scenario's script: text with commands in it, in named actions. "Setup" comes first, "Main" follows when all
/// that it asked for is loaded, and other actions are called. A command that fails is reported, and the script goes on.
/// </summary>
public abstract partial class ScriptEngineCore : Component
{
    /// <summary>After so many steps without a wait the script is taken for an endless loop.</summary>
    const int COMMAND_LOOP_LIMIT = 5000;

    /// <summary>How long such a script rests, in physics steps.</summary>
    const int RestAfterLoop = 500;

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

    protected override void OnStep()
    {
        if (IsPause || _exeAction is null)
            return;
        if (!_exeWaitForCompleteFlags.AllCleared)
        {
            CheckWaits();
            return;
        }
        if (_exeTouchSkip)
            _exeDelay = 0;
        else if (_exeDelay > 0)
            _exeDelay--;
        for (var steps = 1; _exeAction is not null && _exeWaitForCompleteFlags.AllCleared && _exeDelay == 0; steps++)
        {
            Play(_exeAction);
            if (steps > COMMAND_LOOP_LIMIT)
                BreakLoop();
        }
    }

    /// <summary>"Setup" is over, and "Main" begins as soon as everything is loaded.</summary>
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
        if (isSkip)
            _exeDelay = 0;
    }

    /// <summary>Rests for some seconds, but at least for one physics step; below 0 until the reader touches.</summary>
    protected void SetDelay(float seconds)
    {
        var steps = (int)MathF.Floor(seconds / Time.Step);
        _exeDelay = steps == 0 ? 1 : steps;
    }

    protected void WaitFor(uint flag) => _exeWaitForCompleteFlags.Set(flag);

    /// <summary>Goes on at the first line of the action that has this label.</summary>
    protected void SetJump(string? label)
    {
        if (label is null)
            throw new ScriptEngineException("ジャンプ先が指定されていません。");
        if (_exeAction?.Lines.FindIndex(line => line.Label == label) is not (>= 0 and var progress))
            throw new ScriptEngineException("ジャンプ先が見つかりませんでした。" + label);
        LeaveLine();
        _exeProgress = progress;
    }

    /// <summary>Plays another action, and then goes on with the line after the present one.</summary>
    protected bool CallAction(string actionName)
    {
        var back = new ScriptCallBookmark(_exeAction?.Name ?? "", _exeProgress + 1);
        if (!ChangeAction(actionName, progress: 0))
            return false;
        _exeCallBackStack.Push(back);
        return true;
    }

    bool ReturnAction() =>
        _exeCallBackStack.TryPop(out var bookmark) && ChangeAction(bookmark.ActionName, bookmark.Progress);

    bool ChangeAction(string actionName, int progress)
    {
        if (!_actionList.TryGetValue(actionName, out var action))
            return false;
        LeaveLine();
        (_exeAction, _exeProgress) = (action, progress);
        return true;
    }

    void LeaveLine()
    {
        if (ExeLine is not null)
            OnEndOfLine(ExeLine);
        ExeLine = null;
    }

    /// <summary>Looks which waits are over. The script goes on in a later step.</summary>
    void CheckWaits()
    {
        if (ResourceManager.IsLoadedAll)
            _exeWaitForCompleteFlags.Clear(LOAD);
        if (!_exeWaitForCompleteFlags.Check(WAIT_STAGE_EFFECT))
            return;
        if (IsHurried)
            ResourceManager.ClearStageEffectAll();
        if (!ResourceManager.HasStageEffect)
            _exeWaitForCompleteFlags.Clear(WAIT_STAGE_EFFECT);
    }

    /// <summary>Runs the next command, plays the next letter, or ends the line or the action.</summary>
    void Play(ScriptAction action)
    {
        if (_exeProgress >= action.Lines.Count)
        {
            EndAction();
            return;
        }
        if (ExeLine is null)
        {
            ExeLine = action.Lines[_exeProgress];
            ExeLine.Reset();
            OnNewLine();
        }
        if (ExeLine.HasCommand)
        {
            Command(ExeLine.TakeCommand().Split(' '));
        }
        else if (Execute(ExeLine))
        {
            LeaveLine();
            _exeProgress++;
        }
    }

    void EndAction()
    {
        if (ReturnAction())
            return;
        if (!IsInSetup)
        {
            _exeAction = null;
            OnMainActionEnd();
        }
        else if (!ResourceManager.IsLoadedAll)
        {
            WaitFor(LOAD);
        }
        else if (ChangeAction(ACTION_MAIN, progress: 0))
        {
            // A pause holds from the next step on, and nothing of "Main" may play before.
            WaitFor(LOAD);
            OnMainActionStart();
        }
        else
        {
            Report([ACTION_MAIN], new ScriptEngineException("存在しないActionが指定されました。" + ACTION_MAIN));
            _exeAction = null;
            OnMainActionEnd();
        }
    }

    void BreakLoop()
    {
        // With touch-skip on, the rest would be over in the next step.
        (_exeDelay, _exeTouchSkip) = (RestAfterLoop, false);
        throw new ScriptEngineException(
            $"即時実行処理が連続{COMMAND_LOOP_LIMIT}回を超えた為、強制的にループを終了します。（無限ループ防止）"
        );
    }
}
