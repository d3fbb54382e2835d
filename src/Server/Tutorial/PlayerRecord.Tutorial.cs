namespace Server.Features;

public sealed partial class PlayerRecord
{
    /// <summary>The highest step that was saved; <see cref="TutorialSteps"/> names some.</summary>
    public int TutorialStep { get; set; }
}
