using System.Numerics;

namespace Engine;

/// <summary>One drawing of all letters of a text: its shadow, its outline, or the letters themselves.</summary>
/// <param name="Color">None stands for the letters' own colours.</param>
readonly record struct TextLayer(Vector2 Offset, float Outline, Color? Color);
