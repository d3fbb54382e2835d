namespace Engine;

/// <summary>The moments of a frame at which components are called, each with a list of those that care.</summary>
enum Hook
{
    Step,
    Update,
    Animate,
    LateUpdate,
}
