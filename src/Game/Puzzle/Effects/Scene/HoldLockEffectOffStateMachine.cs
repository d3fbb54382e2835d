namespace Lumo;

/// <summary>Hides the lock's flash when the animator beside it leaves a state with the tag "lock".</summary>
public sealed class HoldLockEffectOffStateMachine : Component
{
    protected override void OnCreate() =>
        Object.Need<Animator>().StateLeft += state =>
        {
            if (state.Tag == "lock")
                Object.Hide();
        };
}
