namespace Lumo;

/// <summary>Hides its object as soon as it has been made.</summary>
public sealed class DeactiveController : Component
{
    protected override void OnCreate() => Object.Hide();
}
