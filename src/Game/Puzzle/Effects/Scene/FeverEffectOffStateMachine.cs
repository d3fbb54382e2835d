namespace Lumo;

/// <summary>Hides the fever's decoration when the animator beside it enters a state with the tag "off".</summary>
public sealed class FeverEffectOffStateMachine : Component
{
    protected override void OnCreate() =>
        Object.Need<Animator>().StateEntered += state =>
        {
            if (state.Tag == "off" && !PuzzleManager.Inst!.Fever.IsFever)
                Object.Hide();
        };
}
