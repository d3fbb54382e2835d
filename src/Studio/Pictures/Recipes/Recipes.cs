using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>What the first word of a recipe's line can be. Each draws one sprite, or a few that belong together.</summary>
public static class Recipes
{
    delegate IEnumerable<Sprite> Recipe(Line line, Easel easel);

    static readonly IReadOnlyDictionary<string, Recipe> All = new Dictionary<string, Recipe>
    {
        ["button"] = Buttons.Draw,
        ["icon"] = Icons.DrawSizes,
        ["picture"] = Icons.DrawOne,
        ["choice"] = Icons.DrawChoice,
        ["drawing"] = Drawings.Draw,
        ["check"] = Widgets.DrawCheck,
        ["switch"] = Widgets.DrawSwitch,
        ["tab"] = Widgets.DrawTab,
        ["badge"] = Widgets.DrawBadge,
        ["plate"] = Plates.DrawPlate,
        ["well"] = Plates.DrawWell,
        ["window"] = Windows.Draw,
        ["ribbon"] = Ribbons.Draw,
        ["balloon"] = Plates.DrawBalloon,
        ["gauge"] = Gauges.DrawGauge,
        ["bar"] = Gauges.DrawBar,
        ["text"] = Captions.Draw,
        ["call"] = Captions.DrawCall,
        ["calls"] = Captions.DrawCalls,
        ["glyphs"] = Captions.DrawGlyphs,
        ["letter"] = Letters.Draw,
        ["item"] = Pieces.DrawItem,
        ["token"] = Pieces.DrawToken,
        ["bomb"] = Bombs.Draw,
        ["light"] = Lights.Draw,
        ["particle"] = Particles.Draw,
        ["spin"] = Particles.DrawSpin,
    };

    /// <summary>The sprites of the recipe that a line names.</summary>
    public static List<Sprite> Read(Line line, Easel easel) =>
        [
            .. line.Choose("recipe", line.Word("the recipe"), All)(line, easel)
                .Select(sprite => sprite with { Draw = Record(line, sprite.Draw) }),
        ];

    /// <summary>Goes through a drawing at once and keeps its strokes, so that an unreadable caption is told with its line.</summary>
    public static Action<SKCanvas> Record(Line line, Action<SKCanvas> draw)
    {
        const float reach = 4096;
        using var recorder = new SKPictureRecorder();
        try
        {
            draw(recorder.BeginRecording(new SKRect(-reach, -reach, reach, reach)));
        }
        catch (UnreadableException exception)
        {
            throw line.Wrong(exception.Message);
        }
        var strokes = recorder.EndRecording();
        return canvas => canvas.DrawPicture(strokes);
    }
}
