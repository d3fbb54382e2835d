namespace Engine;

/// <summary>
/// Moves an object and what lies below it by the states of a controller. Changes show in the animators' turn of the
/// frame; a state that was asked for counts as the current one at once.
/// </summary>
public sealed class Animator : Component
{
    /// <summary>More transitions than this in one frame mean an endless loop in the controller.</summary>
    const int MaxChangesInFrame = 8;

    AnimatorController? _controller;
    float[] _parameters = [];
    PosePlayer? _pose;

    AnimatorState? _state;
    AnimatorState? _toldState;
    bool _isNew;
    bool _isStill;
    double _time;
    float _fadeLength;
    float _fadeTime;

    /// <summary>How many times the clip has played; a state without one has nothing left to play.</summary>
    double Rounds => _state?.Clip is { Length: > 0 } clip ? _time / clip.Length : 1;

    /// <summary>Told of each state that begins, in the animators' turn, before it is seen.</summary>
    public event Action<AnimatorState>? StateEntered;

    public event Action<AnimatorState>? StateLeft;

    /// <summary>What the animator plays. Another controller begins at its first state.</summary>
    public AnimatorController? Controller
    {
        get => _controller;
        set
        {
            if (_controller == value)
                return;
            _pose?.Restore();
            (_controller, _pose, _state, _toldState) = (value, null, null, null);
            _parameters = new float[value?.Parameters.Count ?? 0];
        }
    }

    public Clock Clock { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>The number by which <see cref="StateInfo.Hash"/> tells a name.</summary>
    public static int HashOf(string name)
    {
        var hash = 17;
        foreach (var c in name)
            hash = hash * 31 + c;
        return hash;
    }

    /// <summary>The state that the animator is in, or fades to. There is one layer, with the number 0.</summary>
    public StateInfo CurrentState(int layer = 0)
    {
        Begin();
        if (layer != 0 || _state is null)
            return StateInfo.None;
        return new StateInfo(_state.Name, _state.Hash, _state.Tag, (float)Rounds, _state.Length);
    }

    public bool IsInTransition => _fadeTime < _fadeLength;

    /// <summary>Begins a state, from so many rounds on.</summary>
    public void Play(string state, float from = 0) => Enter(state, from, 0);

    /// <summary>Fades over to a state within some seconds.</summary>
    public void CrossFade(string state, float seconds, float from = 0) => Enter(state, from, seconds);

    /// <summary>Fades over to a state within a share of the current state's length.</summary>
    public void CrossFadeShare(string state, float share) => Enter(state, 0, share * CurrentState().Length);

    /// <summary>Sets a trigger, which stays until a transition takes it.</summary>
    public void SetTrigger(string name) => Set(name, 1);

    public void ResetTrigger(string name) => Set(name, 0);

    public void ResetTriggers()
    {
        if (_controller is null)
            return;
        foreach (var trigger in _controller.Triggers)
            _parameters[trigger] = 0;
    }

    public void Set(string parameter, bool value) => Set(parameter, value ? 1 : 0);

    public void Set(string parameter, float value)
    {
        Begin();
        if (IndexOf(parameter) is >= 0 and var index)
            _parameters[index] = value;
    }

    /// <summary>
    /// Reports every object, property and method that the controller's clips name and that is missing here, with file
    /// and line.
    /// </summary>
    public void CheckNames()
    {
        if (_controller is null)
            return;
        _ = new PosePlayer(Object, _controller.Layout);
        foreach (var clip in _controller.Clips)
            ClipCalls.Check(this, clip);
    }

    /// <summary>Puts a copy of the object into the rest pose, as if no animation had moved it.</summary>
    internal void RestoreRestPose(SceneObject copy) => _pose?.Restore(copy);

    protected internal override void OnEnable() => Begin();

    protected internal override void OnDisable()
    {
        if (Object.IsShown)
            return;
        if (!Object.IsGone)
            _pose?.Restore();
        (_state, _toldState, _pose) = (null, null, null);
    }

    protected internal override void OnAnimate()
    {
        Begin();
        if (_state is not null && !_isNew)
            Move(Time.DeltaBy(Clock) * Speed);
        TellNew();
        for (var i = 0; i < MaxChangesInFrame && TakeTransition(); i++)
        {
            TellNew();
            // A state entered at the end of a clip starts with that clip's overrun.
            if (!_isNew)
                MakeCalls(from: 0);
        }
        if (_state is not null && !_isStill)
            Show(_state);
    }

    /// <summary>A shown animator without a state begins anew, with no trigger set.</summary>
    void Begin()
    {
        if (_state is not null || _controller is not { States.Length: > 0 } || !Object.IsShown || IsGone)
            return;
        ResetTriggers();
        Change(_controller.States[0], 0, 0);
    }

    void Enter(string name, float from, float fade)
    {
        Begin();
        if (_state is null)
            return;
        if (_controller!.Find(name) is { } state)
            Change(state, from * (state.Clip?.Length ?? 0), fade);
        else
            Log.Warning($"{Object.Path} has no animation state \"{name}\"");
    }

    void Change(AnimatorState state, double time, float fade)
    {
        _pose?.BeginFade();
        (_state, _time, _fadeLength, _fadeTime) = (state, time, _pose is null ? 0 : fade, 0);
        (_isNew, _isStill) = (true, false);
    }

    void TellNew()
    {
        if (!_isNew || _state is null)
            return;
        var left = _toldState;
        (_toldState, _isNew) = (_state, false);
        if (left is not null)
            StateLeft?.Invoke(left);
        StateEntered?.Invoke(_toldState);
    }

    void Move(float seconds)
    {
        var before = _time;
        _fadeTime += seconds;
        _time += seconds * _state!.Speed;
        MakeCalls(before);
    }

    /// <summary>Makes the calls on the clip's time line from a time until now.</summary>
    void MakeCalls(double from)
    {
        if (_state is { Clip: { Events.Length: > 0 } clip } state && _time > from)
            ClipCalls.Make(this, clip, state.IsLooping, from, _time);
    }

    bool TakeTransition() =>
        _state is { } state
        && (TakeTransition(_controller!.FromAny, fromAny: true) || TakeTransition(state.Transitions, fromAny: false));

    bool TakeTransition(AnimatorTransition[] transitions, bool fromAny)
    {
        foreach (var transition in transitions)
        {
            // A condition that stays true must not restart its own state in every frame; a trigger may.
            if (!IsOpen(transition) || fromAny && transition.Target == _state!.Index && !transition.HasTrigger)
                continue;
            foreach (var condition in transition.Conditions)
            {
                if (condition.IsTrigger)
                    _parameters[condition.Parameter] = 0;
            }
            var next = _controller!.States[transition.Target];
            // The time that the clip has overrun is carried into the next one, so that a chain of clips keeps time.
            var late = transition.Conditions.Length > 0 ? 0 : (Rounds - transition.At) * _state!.Length * next.Speed;
            Change(next, late, transition.Fade);
            return true;
        }
        return false;
    }

    bool IsOpen(AnimatorTransition transition)
    {
        foreach (var condition in transition.Conditions)
        {
            if (!condition.Holds(_parameters[condition.Parameter]))
                return false;
        }
        return Rounds >= transition.At;
    }

    void Show(AnimatorState state)
    {
        _pose ??= new PosePlayer(Object, _controller!.Layout);
        var length = state.Clip?.Length ?? 0;
        var isOver = !state.IsLooping && _time >= length || length == 0;
        var time = isOver ? length : _time % length;
        _pose.Show(state, (float)time, IsInTransition ? _fadeTime / _fadeLength : 1);
        _isStill = isOver && !IsInTransition;
    }

    int IndexOf(string parameter)
    {
        var index = _controller?.IndexOf(parameter) ?? -1;
        if (index < 0)
            Log.Warning($"{Object.Path} has no animation parameter \"{parameter}\"");
        return index;
    }
}
