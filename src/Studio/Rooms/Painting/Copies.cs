using SkiaSharp;

namespace Studio.Rooms.Painting;

/// <summary>Where the copies of an element go, so that a pattern is written once.</summary>
static class Copies
{
    delegate IEnumerable<SKMatrix> Rule(SvgElement element, int count, string rest);

    static readonly (string Attribute, Rule Places)[] Rules =
    [
        ("repeat", Repeat),
        ("along", Along),
        ("scatter", Scatter),
    ];

    /// <summary>Each copy's place and number. The number is none for an element that is not multiplied.</summary>
    public static IEnumerable<(SKMatrix Place, int? Number)> Of(SvgElement element)
    {
        List<(SKMatrix Place, int? Number)> copies = [(SKMatrix.Identity, null)];
        foreach (var (attribute, rule) in Rules)
        foreach (var text in element.Text(attribute).Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            if (text.Trim().Split(' ', 2) is not [var first, var rest] || !int.TryParse(first, out var count))
                throw element.Wrong($"{attribute} should begin with the number of copies");
            copies =
            [
                .. from row in rule(element, count, rest).Index()
                from copy in copies
                select (row.Item.PreConcat(copy.Place), (int?)(row.Index + (copy.Number ?? 0))),
            ];
        }
        if (!element.Has("mirror"))
            return copies;
        var mirror = SKMatrix.CreateScale(-1, 1, element.Number("mirror"), 0);
        return [.. copies, .. copies.Select(copy => (mirror.PreConcat(copy.Place), copy.Number))];
    }

    /// <summary><c>repeat="8 translate(90); 6 translate(0 80)"</c>: each copy one step further than the last.</summary>
    static IEnumerable<SKMatrix> Repeat(SvgElement element, int count, string transform)
    {
        var step = Transforms.Parse(element, transform);
        var place = SKMatrix.Identity;
        for (var i = 0; i < count; i++, place = place.PreConcat(step))
            yield return place;
    }

    /// <summary><c>along="9 M0 0 Q90 40 180 0"</c>: evenly spread on a curve, and turned with it.</summary>
    static IEnumerable<SKMatrix> Along(SvgElement element, int count, string data)
    {
        using var curve = element.ToPath(data);
        using var measure = new SKPathMeasure(curve);
        for (var i = 0; i < count; i++)
            yield return measure.GetMatrix(
                measure.Length * (i + 0.5f) / count,
                SKPathMeasureMatrixFlags.GetPositionAndTangent
            );
    }

    /// <summary><c>scatter="30 X Y WIDTH HEIGHT DEGREES"</c>: strewn over a box, in several sizes, turned by up to so much.</summary>
    static IEnumerable<SKMatrix> Scatter(SvgElement element, int count, string box)
    {
        if (element.Numbers(box) is not [var left, var top, var width, var height, var degrees])
            throw element.Wrong("scatter should look like \"30 0 0 720 400 180\"");
        // Of a few random spots the loneliest is taken: that looks strewn by hand, without clumps.
        const int tries = 8;
        var random = new Random(count);
        var taken = new List<SKPoint>();
        for (var i = 0; i < count; i++)
        {
            var spot = Enumerable
                .Range(0, tries)
                .Select(_ => new SKPoint(left + width * random.NextSingle(), top + height * random.NextSingle()))
                .MaxBy(candidate => taken.Min(other => (float?)SKPoint.Distance(candidate, other)) ?? 0);
            taken.Add(spot);
            var size = float.Lerp(0.6f, 1.1f, random.NextSingle());
            yield return SKMatrix
                .CreateScaleTranslation(size, size, spot.X, spot.Y)
                .PreConcat(SKMatrix.CreateRotationDegrees(float.Lerp(-degrees, degrees, random.NextSingle())));
        }
    }
}
