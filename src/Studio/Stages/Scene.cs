using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Stages;

/// <summary>
/// A composed picture or a movie, as its file describes it: its size, the ground, and one line for each thing on it,
/// from the back to the front. Each "shot SECONDS" begins anew; "ground NAME" stands for the lines of
/// content/drawings/NAME.ground, which several pictures share.
/// <code>
/// size 720x1280
/// sky #bfe9ff white
/// drawing cloud at=200,300 scale=1.2
/// character 1027 at=360,900 scale=2.4 face=laugh
/// </code>
/// </summary>
public sealed class Scene
{
    /// <summary>How many seconds a shot takes to cover the one before it.</summary>
    const float Blend = 0.2f;

    readonly JobContext _context;
    readonly Easel _easel;

    /// <summary>The shots of a movie; a still picture has one without a length.</summary>
    readonly List<Shot> _shots = [];

    Shot _shot = new(0, []);

    public Scene(JobContext context)
    {
        (_context, _easel) = (context, new Easel(context));
        context.ForEachLine(context.Source, Read);
        if (Size.Width == 0)
            throw new MistakeException(new Mistake(context.Source, 0, "has no size"));
    }

    public SKSizeI Size { get; private set; }

    /// <summary>In seconds.</summary>
    public float Length => _shots.Sum(shot => shot.Length);

    /// <summary>Draws the shot that plays at a time, and over it the next one while it comes in.</summary>
    public void Perform(SKCanvas canvas, float time)
    {
        var start = 0f;
        foreach (var shot in _shots)
        {
            var shown = start == 0 ? 1 : Math.Min(1, (time - start) / Blend);
            if (time >= start && time <= start + shot.Length + Blend)
                canvas.DrawFading(shown, () => shot.Perform(canvas, time - start));
            start += shot.Length;
        }
    }

    void Read(Line line)
    {
        var kind = line.Word("what it is");
        if (kind == "size")
        {
            var (width, height) = line.Size();
            Size = new SKSizeI(width, height);
        }
        else if (kind == "ground")
        {
            _context.ForEachLine($"content/drawings/{line.Word("the ground")}.ground", Read);
        }
        else if (kind == "shot")
        {
            _shots.Add(_shot = new Shot(line.Number("the seconds"), []));
        }
        else
        {
            if (_shots.Count == 0)
                _shots.Add(_shot);
            _shot.Actors.Add(kind == "sky" ? ReadSky(line) : ReadActor(line, kind, _easel, Size));
        }
        line.End();
    }

    /// <summary><c>sky COLOUR COLOUR ...</c>: the whole ground, blending downwards.</summary>
    Actor ReadSky(Line line)
    {
        List<SKColor> colours =
        [
            line.Colour(line.Word("the upper colour")),
            line.Colour(line.Word("the lower colour")),
        ];
        while (line.HasMore)
            colours.Add(line.Colour());
        var box = SKRect.Create(Size);
        return Stand(
            (canvas, _) =>
            {
                using var paint = Drawing.Fill(Drawing.Downwards(box, [.. colours]));
                canvas.DrawRect(box, paint);
            },
            line
        );
    }

    /// <summary>One of the <see cref="Cast"/>, with its place on the stage.</summary>
    internal static Actor ReadActor(Line line, string kind, Easel easel, SKSizeI stage) =>
        Stand(line.Choose("actor", kind, Cast.Roles)(line, easel, stage), line);

    static Actor Stand(Action<SKCanvas, float> draw, Line line)
    {
        var (x, y) = line.Place("at", "0,0");
        return new Actor(draw, x, y, line.Track("scale", "1"))
        {
            Turn = line.Track("turn", "0"),
            Opacity = line.Track("opacity", "1"),
            From = line.Setting("from", 0f),
            Until = line.Setting("until", float.MaxValue),
            Hop = line.Setting("hop", 0f),
            Beat = line.Setting("beat", 2f),
            Sway = line.Setting("sway", 0f),
        };
    }
}
