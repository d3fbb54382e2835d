namespace Engine;

/// <summary>A transition from one state to another.</summary>
/// <param name="Target">The number of the state that it leads to.</param>
/// <param name="At">How many rounds the clip must have played.</param>
/// <param name="Fade">Seconds over which the poses mix.</param>
sealed record AnimatorTransition(int Target, float At, float Fade, AnimatorCondition[] Conditions)
{
    public bool HasTrigger { get; } = Conditions.Any(c => c.IsTrigger);
}
