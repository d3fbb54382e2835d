namespace Tamrin.Ralto.Tessel;

/// <summary>
/// The curtain before the stage. Its animator opens and closes it by the triggers "open", "close", "opened" and "closed",
/// of which the last two do it at once. The states in which it ends carry the tags "opened" and "closed".
/// </summary>
public sealed class ScriptCurtainController : Component
{
    const string IsOpened = "opened";
    const string IsClosed = "closed";

    Animator _animator = null!;
    string _goal = IsClosed;

    /// <summary>Whether the curtain has come to where it was last sent.</summary>
    public bool IsDone { get; private set; }

    /// <param name="speed">From 0.1 to 1, the clips' own speed.</param>
    public void Open(float speed) => Send("open", IsOpened, speed);

    public void Close(float speed) => Send("close", IsClosed, speed);

    public void Opened() => Send(IsOpened, IsOpened, speed: 1);

    public void Closed() => Send(IsClosed, IsClosed, speed: 1);

    protected override void OnCreate()
    {
        _animator = Object.Need<Animator>();
        _animator.StateEntered += state => IsDone |= state.Tag == _goal;
    }

    /// <summary>A hidden animator has forgotten where it was.</summary>
    protected override void OnEnable() => Send(_goal, _goal, speed: 1);

    /// <summary>The latest order counts. A curtain that is there already stays as it is.</summary>
    void Send(string trigger, string goal, float speed)
    {
        _animator.ResetTriggers();
        _animator.Speed = Math.Clamp(speed, 0.1f, 1);
        _goal = goal;
        IsDone = _animator.CurrentState().Tag == goal;
        if (!IsDone)
            _animator.SetTrigger(trigger);
    }
}
