namespace Engine;

/// <summary>One running sequence of steps, and the handle by which it is stopped or waited for.</summary>
public sealed class Routine
{
    readonly IEnumerator<Wait> _steps;
    Wait? _wait;
    bool _isStepping;
    bool _hasLastStep;
    List<Routine>? _waitingOnes;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        _steps = steps;
    }

    public bool HasEnded { get; private set; }

    internal Component Owner { get; }

    /// <summary>The routine that this one waits for, if it waits for one.</summary>
    internal Routine? WaitsFor => (_wait as Wait.RoutineWait)?.Routine;

    internal bool WaitsForEndOfFrame => _wait == Wait.EndOfFrame && !HasEnded;

    /// <summary>
    /// Ends the routine. The routine that it waits for ends too if both belong to the same component, unless that one
    /// called Stop. A routine that stops itself runs on to its next wait.
    /// </summary>
    public void Stop()
    {
        if (HasEnded)
            return;
        var waitedFor = WaitsFor;
        End();
        if (waitedFor is { HasEnded: false, _isStepping: false } && waitedFor.Owner == Owner)
            waitedFor.Stop();
    }

    /// <summary>
    /// Ends the routine because its object was destroyed. If the routine that it waits for did that, it still runs once
    /// more when that one ends, to its next wait.
    /// </summary>
    internal void EndWithObject()
    {
        if (WaitsFor is { } other && other.IsAtWork())
            _hasLastStep = true;
        else
            End();
    }

    /// <summary>Goes on if the wait is over.</summary>
    internal void Continue()
    {
        if (!HasEnded && !_isStepping && IsWaitOver())
            Step();
    }

    internal void ContinueAfterFrame()
    {
        if (WaitsForEndOfFrame)
            Step();
    }

    /// <summary>Runs to the first wait that isn't over yet.</summary>
    internal void Step()
    {
        do
        {
            if (!MoveNext())
            {
                End();
                return;
            }
            _wait = _steps.Current;
            if (HasEnded || _hasLastStep)
            {
                End();
                return;
            }
            if (WaitsFor is { HasEnded: false } other)
                (other._waitingOnes ??= []).Add(this);
        } while (IsWaitOver());
    }

    bool IsWaitOver()
    {
        try
        {
            return _wait?.IsOver ?? true;
        }
        catch (Exception exception)
        {
            Log.Exception(exception, Describe());
            End();
            return false;
        }
    }

    bool MoveNext()
    {
        _isStepping = true;
        _wait = null;
        try
        {
            return _steps.MoveNext();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, Describe());
            return false;
        }
        finally
        {
            _isStepping = false;
        }
    }

    void End()
    {
        var hadEnded = HasEnded;
        HasEnded = true;
        Owner.Running.Remove(this);
        // A routine that stops itself is disposed later, when it has reached its next wait.
        if (!_isStepping)
            DisposeSteps();
        if (!hadEnded && _waitingOnes is not null)
            Routines.Wake(_waitingOnes);
    }

    /// <summary>Runs the "finally" and "using" that the steps have left open.</summary>
    void DisposeSteps()
    {
        try
        {
            _steps.Dispose();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, Describe());
        }
    }

    bool IsAtWork()
    {
        for (var at = this; at is not null; at = at.WaitsFor)
        {
            if (at._isStepping)
                return true;
        }
        return false;
    }

    /// <summary>The method that gave the steps and where they run, for messages.</summary>
    internal string Describe() => $"{MethodName.Of(_steps.GetType(), _steps.GetType().Name)} on {Owner.Object.Path}";
}
