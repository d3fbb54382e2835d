namespace Engine;

/// <summary>
/// Holds a routine until the state that an animator is in now has played once, or another has taken its place. An
/// animator that is none, hidden or without a clip has nothing to wait for.
/// </summary>
public sealed class WaitForAnimation : Wait
{
    readonly Animator? _animator;
    readonly int _layer;
    readonly int _state;
    readonly bool _untilItComes;

    public WaitForAnimation(Animator? animator, int layer = 0)
    {
        (_animator, _layer) = (animator, layer);
        if (animator.Exists())
            _state = animator.CurrentState(layer).Hash;
        else
            Log.Error("WaitForAnimation");
    }

    /// <summary>Waits until the animator enters a state, however long that takes.</summary>
    public WaitForAnimation(Animator animator, string state)
    {
        (_animator, _state, _untilItComes) = (animator, Animator.HashOf(state), true);
    }

    public override bool IsOver
    {
        get
        {
            if (!_animator.Exists())
                return true;
            var now = _animator.CurrentState(_layer);
            return _untilItComes ? now.Hash == _state : now.Hash != _state || now.NormalizedTime >= 1;
        }
    }
}
