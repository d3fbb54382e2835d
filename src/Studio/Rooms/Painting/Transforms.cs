/*
 * Turns a transform text into a single matrix. Parse first makes sure that the text holds nothing
 * but steps, then has Of build a matrix for each and multiplies them in written order.
 */
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Studio.Rooms.Painting;

/// <summary>
/// Reads SVG's transforms, and <c>perspective(DISTANCE)</c>, which lays a pattern on the floor: it widens towards an eye
/// that far below the origin.
/// </summary>
static partial class Transforms
{
    public static SKMatrix Parse(SvgElement element, string text)
    {
        // A comma between two steps is left over here and refused.
        if (Steps().Replace(text, "").Trim() != "")
            throw element.Wrong($"\"{text}\" is no transform");
        // PreConcat makes the last step act first, as in SVG: "translate(5 0) scale(2)" takes x =
        // 1 to 2, then to 7. An empty text gives the identity.
        return Steps().Matches(text).Aggregate(SKMatrix.Identity, (sum, step) => sum.PreConcat(Of(element, step)));
    }

    /// <summary>
    /// Perspective divides by 1 - y / distance: with a distance of 100, y = 50 doubles sizes and y
    /// = -100 halves them.
    /// </summary>
    static SKMatrix Of(SvgElement element, Match step) =>
        (step.Groups["name"].Value, element.Numbers(step.Groups["numbers"].Value)) switch
        {
            ("translate", [var x]) => SKMatrix.CreateTranslation(x, 0),
            ("translate", [var x, var y]) => SKMatrix.CreateTranslation(x, y),
            ("scale", [var both]) => SKMatrix.CreateScale(both, both),
            ("scale", [var x, var y]) => SKMatrix.CreateScale(x, y),
            ("rotate", [var degrees]) => SKMatrix.CreateRotationDegrees(degrees),
            ("rotate", [var degrees, var x, var y]) => SKMatrix.CreateRotationDegrees(degrees, x, y),
            ("perspective", [var distance]) => SKMatrix.Identity with { Persp1 = -1 / distance },
            _ => throw element.Wrong($"no transform \"{step}\"; there are translate, scale, rotate, perspective"),
        };

    [GeneratedRegex(@"(?<name>\w+)\((?<numbers>[^)]*)\)")]
    private static partial Regex Steps();
}
