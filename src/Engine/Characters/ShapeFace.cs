using System.Numerics;

namespace Engine;

/// <summary>
/// Where the face is: a rectangle around <see cref="Place"/>, seen from the front, that is laid on the surface of the
/// <see cref="Part"/> with this number, in the space of that part's bone. It shows one of the 4 x 2 expressions of the
/// face sheet and moves with its own bone.
/// </summary>
public sealed record ShapeFace(string Bone, int Part, Vector2 Place, Vector2 Size);
