namespace Lumo;

/// <summary>One thing that a character in the room does for a while.</summary>
public abstract partial class CharacterState
{
    /// <summary>What can break into a state from outside.</summary>
    public enum Interrupts
    {
        STROKE = 0,
        GRAB = 1,
        PECK = 2,
        CANDY = 3,
        SPECIAL = 4,
        RESET = 5,
        PRESENT = 6,
        GREETING = 7,
        VISIT = 8,
        TURNING_AROUND = 9,
    }
}
