using SkiaSharp;
using Studio.Pictures;

namespace Studio.Characters;

/// <summary>A character's piece as a player takes it in at a glance: its colour, its silhouette and its pattern.</summary>
public sealed class PieceLook
{
    /// <summary>Colours this far apart are told apart without a second look.</summary>
    public const float ClearDistance = 22;

    /// <summary>The side of the patches in which a pattern is compared, in pixels: a glance sees nothing finer.</summary>
    const int Patch = 6;

    /// <summary>One pixel of so many is enough to find the prevailing colour.</summary>
    const int SampleStep = 23;

    readonly SKColor[] _patches;

    public PieceLook(CharacterDesign design)
    {
        Design = design;
        using var bitmap = Portraits.OfPiece(design).ToBitmap();
        Pixels = bitmap.Pixels;
        var coarse = new SKImageInfo(Pieces.Side / Patch, Pieces.Side / Patch);
        using var small = bitmap.Resize(coarse, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        _patches = small.Pixels;
        var solid = Pixels.Where(IsSolid).Where((_, index) => index % SampleStep == 0).ToList();
        Colour = solid.MaxBy(colour => solid.Sum(other => MathF.Max(0, 1 - Sight.Normal.Distance(colour, other) / ClearDistance)))
            .WithAlpha(255);
    }

    public CharacterDesign Design { get; }

    /// <summary>The picture, row by row.</summary>
    public IReadOnlyList<SKColor> Pixels { get; }

    /// <summary>The colour that prevails: the one to which most of the piece is close.</summary>
    public SKColor Colour { get; }

    public static bool IsSolid(SKColor pixel) => pixel.Alpha > 127;

    public bool DiffersInColour(PieceLook other, Sight sight) => sight.Distance(Colour, other.Colour) >= ClearDistance;

    /// <summary>Of all that either piece covers, the share that both do.</summary>
    public float Overlap(PieceLook other)
    {
        var pairs = Pixels.Zip(other.Pixels, (own, others) => (Own: IsSolid(own), Others: IsSolid(others))).ToList();
        return (float)pairs.Count(pair => pair.Own && pair.Others) / pairs.Count(pair => pair.Own || pair.Others);
    }

    /// <summary>
    /// Of all that either piece covers, the share where they would look alike even if they had the same colour: both are
    /// there, and both have a marking or neither has. What is left tells them apart by shape or marking alone.
    /// </summary>
    public float Likeness(PieceLook other)
    {
        var covered = Enumerable.Range(0, _patches.Length).Where(i => ToneAt(i) is not null || other.ToneAt(i) is not null).ToList();
        return (float)covered.Count(i => ToneAt(i) == other.ToneAt(i)) / covered.Count;
    }

    /// <summary>Whether a patch is the prevailing colour (0), clearly lighter (1) or darker (-1); none beside the piece.</summary>
    int? ToneAt(int patch)
    {
        var colour = _patches[patch];
        if (!IsSolid(colour))
            return null;
        if (Sight.RedGreen.Distance(colour, Colour) < ClearDistance)
            return 0;
        return Math.Sign(Sight.RedGreen.Lightness(colour) - Sight.RedGreen.Lightness(Colour));
    }
}
