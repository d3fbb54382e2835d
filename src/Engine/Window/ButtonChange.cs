using System.Numerics;

namespace Engine;

/// <summary>A press or release of the mouse's left button, and where in the window it was made.</summary>
readonly record struct ButtonChange(bool IsPress, Vector2 Position);
