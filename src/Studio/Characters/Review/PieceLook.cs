using System.Numerics;
using SkiaSharp;
using Studio.Pictures;

namespace Studio.Characters;

/// <summary>A character's piece as a player takes it in at a glance: its colour, its silhouette and its pattern.</summary>
public sealed class PieceLook
{
    /// <summary>Colours this far apart are told apart without a second look.</summary>
    public const float ClearDistance = 22;

    /// <summary>The side of the patches in which a pattern is compared, in pixels: a glance sees nothing finer.</summary>
    const int Patch = 8;

    /// <summary>One pixel of so many is enough to find the prevailing colour.</summary>
    const int SampleStep = 23;

    readonly Tone[] _pattern;

    public PieceLook(CharacterDesign design)
    {
        Design = design;
        using var bitmap = Portraits.OfPiece(design).ToBitmap();
        Pixels = bitmap.Pixels;
        Colour = Prevailing([.. Pixels.Where(IsSolid).Where((_, index) => index % SampleStep == 0)]);
        _pattern =
        [
            .. Pixels
                .Index()
                .GroupBy(at => (at.Index / Pieces.Side / Patch, at.Index % Pieces.Side / Patch), at => ToneOf(at.Item))
                .Select(patch => patch.CountBy(tone => tone).MaxBy(count => count.Value).Key),
        ];
    }

    /// <summary>What a spot of the picture is, whatever the piece's colour.</summary>
    enum Tone
    {
        Empty,
        Skin,
        Lighter,
        Darker,
    }

    public CharacterDesign Design { get; }

    /// <summary>The picture, row by row.</summary>
    public IReadOnlyList<SKColor> Pixels { get; }

    /// <summary>The colour that prevails: the one to which most of the piece is close.</summary>
    public SKColor Colour { get; }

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
        var covered = _pattern.Zip(other._pattern).Where(pair => pair != (Tone.Empty, Tone.Empty)).ToList();
        return (float)covered.Count(pair => pair.First == pair.Second) / covered.Count;
    }

    static bool IsSolid(SKColor pixel) => pixel.Alpha > 127;

    static SKColor Prevailing(List<SKColor> sample)
    {
        var places = sample.ConvertAll(Sight.Normal.Lab);
        float Company(Vector3 own) =>
            places.Sum(other => MathF.Max(0, 1 - Vector3.Distance(own, other) / ClearDistance));
        return sample[places.IndexOf(places.MaxBy(Company))].WithAlpha(255);
    }

    /// <summary>Skin is the prevailing colour, also where the light falls on it.</summary>
    Tone ToneOf(SKColor pixel)
    {
        if (!IsSolid(pixel))
            return Tone.Empty;
        var sight = Sight.Normal;
        if (MathF.Min(sight.Distance(pixel, Colour), sight.Distance(pixel, Colour.Lighter(0.2f))) < ClearDistance)
            return Tone.Skin;
        return sight.Lab(pixel).X > sight.Lab(Colour).X ? Tone.Lighter : Tone.Darker;
    }
}
