using System.Numerics;

namespace Engine;

/// <summary>A joint that motions turn, move and stretch. Its place is relative to its parent; the first bone has none.</summary>
public sealed record ShapeBone(string Name, string Parent, Vector3 Place);
