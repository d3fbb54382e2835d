using static Tamrin.Ralto.Tessel.ScriptEngineCore.WaitForCompleteFlags;

namespace Tamrin.Ralto.Tessel;

/// <content>How the script gets on in each physics step.</content>
public abstract partial class ScriptEngineCore
{
    /// <summary>After so many steps without a wait the script is taken for an endless loop.</summary>
    const int COMMAND_LOOP_LIMIT = 5000;

    /// <summary>How long such a script rests, in physics steps.</summary>
    const int RestAfterLoop = 500;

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

    /// <summary>Rests for some seconds, but at least for one physics step; below 0 until the reader touches.</summary>
    protected void SetDelay(float seconds)
    {
        var steps = (int)MathF.Floor(seconds / Time.Step);
        _exeDelay = steps == 0 ? 1 : steps;
    }

    protected void WaitFor(uint flag) => _exeWaitForCompleteFlags.Set(flag);

    /// <summary>Goes on at the first line of the action that has this label.</summary>
    void SetJump(string? label)
    {
        if (label is null)
            throw new ScriptEngineException("ジャンプ先が指定されていません。");
        if (_exeAction?.Lines.FindIndex(line => line.Label == label) is not (>= 0 and var progress))
            throw new ScriptEngineException("ジャンプ先が見つかりませんでした。" + label);
        LeaveLine();
        _exeProgress = progress;
    }

    /// <summary>Plays another action, and then goes on with the line after the present one.</summary>
    bool CallAction(string actionName)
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
        if (IsInSetup && !ResourceManager.IsLoadedAll)
        {
            WaitFor(LOAD);
            return;
        }
        if (IsInSetup && ChangeAction(ACTION_MAIN, progress: 0))
        {
            // A pause holds from the next step on, and nothing of "Main" may play before.
            WaitFor(LOAD);
            OnMainActionStart();
            return;
        }
        if (IsInSetup)
            Report([ACTION_MAIN], new ScriptEngineException("存在しないActionが指定されました。" + ACTION_MAIN));
        _exeAction = null;
        OnMainActionEnd();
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
