using System.Numerics;

namespace Engine;

/// <summary>One corner of a solid mesh.</summary>
readonly record struct ModelVertex(Vector3 Position, Vector3 Normal)
{
    public Vector2 UV { get; init; }

    public Color32 Color { get; init; }

    /// <summary>The colour of the line around the surface; none has no line.</summary>
    public Color32 Ink { get; init; }

    /// <summary>Whether the surface mirrors a window, as jelly does.</summary>
    public bool IsShiny { get; init; }
}
