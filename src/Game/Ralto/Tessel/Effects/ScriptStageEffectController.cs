namespace Tamrin.Ralto.Tessel;

/// <summary>
/// Runs the effects of one picture or sound, side by side. Effects that change the same thing overwrite each other in the
/// order in which they were added, but for "one-time" values: those of one update are put together at its end.
/// </summary>
public abstract class ScriptStageEffectController : Component
{
    readonly List<BaseScriptStageEffect> _stageEffectList = [];
    float _uptime;

    /// <summary>Holds all controllers at once, as long as the player pauses.</summary>
    public static bool IsPause { get; set; }

    public UpdateMode UpdateMode { get; set; }

    public bool HasStageEffect => _stageEffectList.Count > 0;

    /// <summary>An effect has given a one-time value in this update.</summary>
    protected bool UseOneTimeParams { get; set; }

    public void AddStageEffect(BaseScriptStageEffect effect)
    {
        effect.Init(_uptime);
        _stageEffectList.Add(effect);
    }

    /// <summary>Drops all effects where they are.</summary>
    public virtual void Clear()
    {
        _uptime = 0;
        _stageEffectList.Clear();
        UseOneTimeParams = false;
    }

    /// <summary>Brings all effects, and those that would follow, to their end at once.</summary>
    public virtual void ClearStageEffectAll()
    {
        BaseScriptStageEffect[] effects = [.. _stageEffectList];
        _stageEffectList.Clear();
        foreach (var first in effects)
        {
            for (var effect = first; effect is not null; effect = effect.ChainNext)
            {
                if (!effect.IsRunning)
                    effect.Begin(this);
                effect.End(this);
            }
        }
    }

    protected override void OnLateUpdate()
    {
        if (UpdateMode == UpdateMode.LATE_UPDATE)
            Advance(Time.Delta);
    }

    protected override void OnStep()
    {
        if (UpdateMode == UpdateMode.FIXED_UPDATE)
            Advance(Time.Step);
    }

    /// <summary>Forgets the one-time values of the last update.</summary>
    protected abstract void OnOneTimeParamsInit();

    /// <summary>Puts the one-time values of this update together.</summary>
    protected abstract void OnOneTimeParamsApply();

    void Advance(float seconds)
    {
        if (IsPause)
            return;
        _uptime += seconds;
        UpdateProgress();
    }

    void UpdateProgress()
    {
        if (UseOneTimeParams)
        {
            UseOneTimeParams = false;
            OnOneTimeParamsInit();
        }
        // What is added on the way waits for the next update.
        for (int i = 0, count = _stageEffectList.Count; i < count; i++)
        {
            var effect = _stageEffectList[i];
            if (!Continue(effect))
                continue;
            _stageEffectList.RemoveAt(i--);
            count--;
            effect.End(this);
            if (effect.ChainNext is { } next)
                AddStageEffect(next);
        }
        if (UseOneTimeParams)
            OnOneTimeParamsApply();
    }

    /// <summary>Begins the effect when it is due, or moves it on; true once its time is over.</summary>
    bool Continue(BaseScriptStageEffect effect)
    {
        var progress = effect.ProgressAt(_uptime);
        if (effect.IsRunning && progress >= 1)
            return true;
        if (effect.IsRunning)
            effect.Update(this, progress);
        else if (progress >= 0)
            effect.Begin(this);
        return false;
    }
}
