using System.Globalization;
using SkiaSharp;
using Studio.Building;
using Studio.Characters;
using Studio.Pictures;

namespace Studio.Stages;

/// <summary>
/// Who and what can stand on a stage. Each reads the words of its line that come before the place, and draws itself as
/// it is at a point of the shot.
/// </summary>
static class Cast
{
    /// <summary>The width of a paper figure's rim, in its own units.</summary>
    const float PaperRim = 0.03f;

    public delegate Action<SKCanvas, float> Role(Line line, Easel easel, SKSizeI stage);

    public static readonly IReadOnlyDictionary<string, Role> Roles = new Dictionary<string, Role>
    {
        ["drawing"] = ReadDrawing,
        ["character"] = ReadCharacter,
        ["piece"] = ReadPiece,
        ["text"] = ReadText,
        ["call"] = ReadCall,
        ["sentence"] = ReadSentence,
        ["light"] = ReadLight,
        ["sprite"] = ReadSprite,
        ["frame"] = ReadFrame,
        ["board"] = StillBoard.Read,
        ["room"] = ReadRoom,
        ["finger"] = ReadFinger,
    };

    /// <summary>Where the tip lies in the drawing of the tapping hand, as a share of its side.</summary>
    const float FingerTip = 0.2f;

    /// <summary><c>drawing NAME</c>: content/drawings/NAME.svg, around its middle.</summary>
    static Action<SKCanvas, float> ReadDrawing(Line line, Easel easel, SKSizeI stage)
    {
        var picture = easel.Svg(line, $"content/drawings/{line.Word("the drawing")}.svg");
        var box = picture.CullRect;
        return (canvas, _) => canvas.DrawPicture(picture, -box.MidX, -box.MidY);
    }

    /// <summary>
    /// <c>character NUMBER [face=laugh] [yaw=20>380] [pose=armL:-60,earR:20]</c>: stands on its place; a unit is 100
    /// pixels. <c>cutout=body</c>, or <c>face</c>, makes it a paper figure with a white rim, whose face is a picture of
    /// its own.
    /// </summary>
    static Action<SKCanvas, float> ReadCharacter(Line line, Easel easel, SKSizeI stage)
    {
        var design = easel.Character(line, line.Word("the character's number"));
        var expression = ReadEnum<Expression>(line, "face");
        var cutout = ReadEnum<FigureLayer>(line, "cutout");
        var yaw = line.Track("yaw", "0");
        var pose = ReadPose(line);
        return (canvas, progress) =>
        {
            canvas.Scale(100);
            var painter = new CharacterPainter(canvas, design)
            {
                Expression = expression,
                Yaw = yaw.At(progress),
                Pose = pose,
                Layer = cutout,
            };
            if (cutout == FigureLayer.All)
                DrawShade(canvas);
            else if (cutout == FigureLayer.Body)
                painter.DrawSilhouette(SKColors.White, PaperRim);
            painter.Draw();
        };
    }

    static void DrawShade(SKCanvas canvas)
    {
        using var shade = Drawing.Fill(Palette.Ink.Fade(0.18f));
        canvas.DrawOval(0, 0.01f, 0.42f, 0.07f, shade);
    }

    static T ReadEnum<T>(Line line, string setting)
        where T : struct, Enum
    {
        var text = line.Setting(setting, $"{default(T)}");
        return Enum.TryParse<T>(text, ignoreCase: true, out var value)
            ? value
            : throw line.Wrong($"no {setting} \"{text}\"; there are {string.Join(", ", Enum.GetNames<T>())}");
    }

    /// <summary><c>piece NUMBER</c>: a character's piece as the board shows it, around its middle.</summary>
    static Action<SKCanvas, float> ReadPiece(Line line, Easel easel, SKSizeI stage)
    {
        var piece = Portraits.OfPiece(easel.Character(line, line.Word("the character's number")));
        return Centred(piece with { Draw = Recipes.Record(line, piece.Draw) });
    }

    static Dictionary<string, float> ReadPose(Line line)
    {
        var pose = new Dictionary<string, float>();
        foreach (var part in line.Setting("pose").Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (
                part.Split(':') is not [var bone, var turn]
                || !float.TryParse(turn, CultureInfo.InvariantCulture, out var degrees)
            )
                throw line.Wrong($"a pose should look like armL:-60, not \"{part}\"");
            pose[bone] = degrees;
        }
        return pose;
    }

    /// <summary><c>text SIZE COLOUR "..." [fill=white]</c>: a caption in that colour's ink.</summary>
    static Action<SKCanvas, float> ReadText(Line line, Easel easel, SKSizeI stage)
    {
        var size = line.Number("the size");
        var ink = Candy.Of(line.Colour()).Ink;
        var text = line.Word("the text");
        var fill = line.Colour(line.Setting("fill", "white"));
        var draw = Recipes.Record(line, canvas => canvas.DrawCaption(text, RoomForWords(stage, size), size, fill, ink));
        return (canvas, _) => draw(canvas);
    }

    /// <summary><c>call SIZE COLOUR "..."</c>: large words of candy.</summary>
    static Action<SKCanvas, float> ReadCall(Line line, Easel easel, SKSizeI stage)
    {
        var size = line.Number("the size");
        var candy = Candy.Of(line.Colour());
        var text = line.Word("the text");
        var draw = Recipes.Record(line, canvas => canvas.DrawCall(text, RoomForWords(stage, size), size, candy));
        return (canvas, _) => draw(canvas);
    }

    /// <summary>The width of the stage, less what the words' outline needs.</summary>
    static SKRect RoomForWords(SKSizeI stage, float size) => SKRect.Inflate(SKRect.Empty, (stage.Width - size) / 2, 0);

    /// <summary><c>sentence SIZE COLOUR "..."</c>: lines to be read on a plate, without an outline.</summary>
    static Action<SKCanvas, float> ReadSentence(Line line, Easel easel, SKSizeI stage)
    {
        var size = line.Number("the size");
        var colour = line.Colour();
        var rows = line.Word("the text").Split('\n');
        return (canvas, _) =>
        {
            for (var i = 0; i < rows.Length; i++)
            {
                var middle = (i - (rows.Length - 1) / 2f) * size * 1.3f;
                using var letters = Engine.Lettering.PathOf(rows[i], size, bold: false);
                letters.Offset(-Engine.Lettering.WidthOf(rows[i], bold: false) * size / 2, middle + size * 0.37f);
                canvas.DrawShape(letters, Drawing.Fill(colour));
            }
        };
    }

    /// <summary><c>light KIND WIDTHxHEIGHT COLOUR</c>: one of the small lights, tinted.</summary>
    static Action<SKCanvas, float> ReadLight(Line line, Easel easel, SKSizeI stage)
    {
        var draw = line.Choose("light", line.Word("the kind"), Lights.Kinds);
        var (width, height) = line.Size();
        var colour = line.Colour();
        return (canvas, _) =>
        {
            using var tint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(colour, SKBlendMode.Modulate) };
            canvas.SaveLayer(tint);
            canvas.Translate(-width / 2f, -height / 2f);
            draw(canvas, SKRect.Create(width, height));
            canvas.Restore();
        };
    }

    /// <summary><c>frame RADIUS COLOUR</c>: rounds the corners of all that stands before it, and lays a rim around that.</summary>
    static Action<SKCanvas, float> ReadFrame(Line line, Easel easel, SKSizeI stage)
    {
        var radius = line.Number("the radius");
        var colour = line.Colour();
        return (canvas, _) =>
        {
            using var outline = new SKRoundRect(SKRect.Create(stage), radius);
            canvas.Save();
            canvas.ClipRoundRect(outline, SKClipOperation.Difference, antialias: true);
            canvas.Clear();
            canvas.Restore();
            outline.Deflate(1, 1);
            foreach (var (width, tone) in new[] { (3f, colour.Inked()), (6f, colour), (4f, SKColors.White) })
            {
                outline.Deflate(width / 2 - 1, width / 2 - 1);
                using var pen = Drawing.Pen(tone, width + 1);
                canvas.DrawRoundRect(outline, pen);
                outline.Deflate(width / 2 + 1, width / 2 + 1);
            }
        };
    }

    /// <summary><c>sprite RECIPE ... [look=1]</c>: anything that a line of a sheet can draw, in the first of its looks or another.</summary>
    static Action<SKCanvas, float> ReadSprite(Line line, Easel easel, SKSizeI stage)
    {
        var look = (int)line.Setting("look", 1f) - 1;
        return Centred(Recipes.Read(line, easel).ElementAtOrDefault(look) ?? throw line.Wrong("it has fewer looks"));
    }

    /// <summary>
    /// <c>room WIDTHxHEIGHT SET,PIECE,... [look=360,900] [zoom=0.6]</c>: a pane through which a furnished room is seen, with
    /// that point of the screen in its middle.
    /// </summary>
    static Action<SKCanvas, float> ReadRoom(Line line, Easel easel, SKSizeI stage)
    {
        var (width, height) = line.Size();
        var room = easel.Room(line.Word("the furniture"));
        var (x, y) = line.Place("look", "360,900");
        var zoom = line.Setting("zoom", 0.6f);
        return (canvas, progress) => canvas.DrawPane(SKRect.Create(-width / 2f, -height / 2f, width, height), _ =>
            {
                canvas.Scale(zoom);
                canvas.DrawPicture(room, -x.At(progress), -y.At(progress));
            });
    }

    /// <summary><c>finger SIZE</c>: the hand that taps, with its fingertip at its place.</summary>
    static Action<SKCanvas, float> ReadFinger(Line line, Easel easel, SKSizeI stage)
    {
        var size = line.Number("the size");
        var hand = easel.Icon(line, "finger-tap");
        var box = SKRect.Create(-size * FingerTip, -size * FingerTip, size, size);
        return (canvas, _) => IconPainter.Draw(canvas, hand, box, Palette.Ink);
    }

    static Action<SKCanvas, float> Centred(Sprite sprite)
    {
        return (canvas, _) =>
        {
            canvas.Translate(-sprite.Width / 2f, -sprite.Height / 2f);
            sprite.Draw(canvas);
        };
    }
}
