using SkiaSharp;

namespace Studio.Rooms.Painting;

/// <summary>What an element of a drawing is painted with, and hands down to the elements in it.</summary>
sealed record Brush
{
    public SKMatrix Matrix { get; init; } = SKMatrix.Identity;

    public SKColor Colour { get; init; } = SKColors.White;

    /// <summary>The further colours of a gradient from top to bottom.</summary>
    public IReadOnlyList<SKColor> Gradient { get; init; } = [];

    /// <summary>Whether the shape is the stroke along an outline instead of what the outline encloses.</summary>
    public bool IsStroke { get; init; }

    public float StrokeWidth { get; init; } = 2;

    public float[] Dashes { get; init; } = [];

    public Finish FillFinish { get; init; } = Finish.Solid;

    public Finish StrokeFinish { get; init; } = Finish.Flat;

    public float Opacity { get; init; } = 1;

    public float Blur { get; init; }

    /// <summary>The strength of the tinted line: below 1, things step back.</summary>
    public float Line { get; init; } = 1;

    /// <summary>The number of the copy that is being painted, which picks one of several colours.</summary>
    public int Copy { get; init; }

    public Finish Finish => IsStroke ? StrokeFinish : FillFinish;

    /// <summary>This brush with what the element sets, for one of the element's copies.</summary>
    public Brush For(SvgElement element, SKMatrix place, int? copy)
    {
        var isStroke = element.Has("stroke") || IsStroke && !element.Has("fill");
        var colours = element.Colours(isStroke ? "stroke" : "fill");
        var finish = element.Choice<Finish>("class");
        return new Brush
        {
            Matrix = Matrix.PreConcat(place).PreConcat(Transforms.Parse(element, element.Text("transform"))),
            Colour = colours.Length > 0 ? colours[(copy ?? Copy) % colours.Length] : Colour,
            Gradient = colours.Length > 0 || element.Has("to") ? element.Colours("to") : Gradient,
            IsStroke = isStroke,
            StrokeWidth = element.Number("stroke-width", StrokeWidth),
            Dashes = element.Has("stroke-dasharray") ? element.Numbers(element.Text("stroke-dasharray")) : Dashes,
            FillFinish = isStroke ? FillFinish : finish ?? FillFinish,
            StrokeFinish = isStroke ? finish ?? StrokeFinish : StrokeFinish,
            Opacity = Opacity * element.Number("opacity", 1),
            Blur = element.Number("blur", Blur),
            Line = element.Number("line", Line),
            Copy = copy ?? Copy,
        };
    }
}
