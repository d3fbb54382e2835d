using System.Numerics;

namespace Engine;

/// <summary>A press or release of the mouse's left button, and where in the window it was made.</summary>
readonly record struct ButtonChange(bool IsPress, Vector2 Position)
{
    /// <summary>What the system has told and nobody has taken yet, oldest first.</summary>
    public static Queue<ButtonChange> Waiting { get; } = [];
}
