namespace Lumo;

/// <summary>Runs a lesson's script on the board, as the skill runs its own.</summary>
public sealed class TutorialScript : Component
{
    public void Run(string script) => NotBuilt.Warn();
}
