using System.Numerics;

namespace Engine;

/// <summary>A part of the screen to which drawing is confined.</summary>
/// <param name="Area">A rectangle of the view, from -1 to 1.</param>
/// <param name="Picture">Where this is clear, nothing is drawn; 0 is none.</param>
/// <param name="ToPicture">Takes a point of the view to the picture's fractions.</param>
public readonly record struct Clip(Rect Area, uint Picture, Matrix3x2 ToPicture);
