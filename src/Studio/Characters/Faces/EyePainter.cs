using SkiaSharp;
using Studio.Pictures;

namespace Studio.Characters;

/// <summary>Draws a left eye around 0, 0 in each expression.</summary>
/// <param name="lightSide">1, or -1 on a mirrored canvas: the eye is mirrored there, the light in it is not.</param>
sealed class EyePainter(SKCanvas canvas, EyeLook look, int lightSide)
{
    const float RimWidth = 1.7f;
    const float LidArch = 1.3f;

    static readonly SKColor Dark = SKColor.Parse(EyeLook.Dark);
    static readonly SKColor Tear = Palette.Rgb(0xa8e4ff);

    static readonly Dictionary<Expression, Action<EyePainter>> Expressions = new()
    {
        [Expression.Default] = eye => eye.Rest(),
        [Expression.Angry] = eye => eye.Open(lid: 0.08f, slant: 11).Brow(lift: -1, slant: 13),
        [Expression.Sleep] = eye => eye.Shut(bend: 1).Brow(lift: -2, slant: -6),
        [Expression.Stare] = eye => eye.Dreaming().Brow(lift: 2, slant: -4),
        [Expression.Laugh] = eye => eye.Shut(bend: -1.5f).Brow(lift: 0, slant: -6),
        [Expression.Sad] = eye => eye.Open(lid: 0.24f, slant: -22).Brow(lift: -1, slant: -24).Weep(),
        [Expression.Surprise] = eye => eye.Startled().Brow(lift: 3, slant: -8),
        [Expression.Pain] = eye => eye.Squeezed().Brow(lift: -1, slant: 12),
    };

    float Width => look.Size.Width;

    float Height => look.Size.Height;

    /// <summary>How far a shut eye reaches to each side: the smallest would be lost otherwise.</summary>
    float Span => Width * 0.85f + 2.2f;

    public void Draw(Expression expression) => Expressions[expression](this);

    void Rest() => (look.IsShut ? Shut(bend: -0.8f) : Open(look.Lid, look.Slant)).Brow(lift: 0, slant: 0);

    EyePainter Open(float lid, float slant)
    {
        using var eye = Scaled(look.Shape, Width, Height);
        if (lid == 0)
        {
            Fill(eye, 1 - look.White);
            return Lashes(new SKPoint(-Width * 0.8f, -Height * 0.55f));
        }
        var (line, reach) = (Height * (2 * lid - 1), Width + 0.8f);
        var tilt = reach * MathF.Tan(float.DegreesToRadians(slant));
        var corner = new SKPoint(-reach, line - tilt + LidArch);
        using var edge = new SKPathBuilder();
        edge.MoveTo(corner);
        edge.QuadTo(0, line - 2 * LidArch, reach, line + tilt + LidArch);
        using var lidLine = edge.Snapshot();
        edge.LineTo(3 * reach, 3 * Height);
        edge.LineTo(-3 * reach, 3 * Height);
        using var belowLid = edge.Detach();
        using var seen = eye.Op(belowLid, SKPathOp.Intersect);
        Fill(seen, 1 - look.White);
        canvas.DrawShape(lidLine, Drawing.Pen(look.Ink, look.Weight * 0.8f));
        return Lashes(corner);
    }

    /// <summary>Looks up and aside.</summary>
    EyePainter Dreaming()
    {
        using var eye = Scaled(look.Shape, Width, Height);
        Fill(eye, 0.86f, gaze: new SKPoint(lightSide * 0.2f, -0.28f));
        return Lashes(new SKPoint(-Width * 0.8f, -Height * 0.55f));
    }

    EyePainter Startled()
    {
        using var eye = Scaled(look.Shape, Width * 1.08f + 1.2f, Height * 1.08f + 0.8f);
        Fill(eye, 0.74f);
        return Lashes(new SKPoint(-Width * 0.9f - 1, -Height * 0.6f));
    }

    /// <summary>A bow that hangs down, or with a negative bend arches up.</summary>
    EyePainter Shut(float bend)
    {
        var depth = bend * (Height * 0.3f + 3.5f);
        var ends = 1 - depth * 0.3f;
        using var bow = new SKPathBuilder();
        bow.MoveTo(-Span, ends);
        bow.QuadTo(0, ends + depth * 1.3f, Span, ends);
        Stroke(bow, look.Weight);
        return Lashes(new SKPoint(-Span + 1, ends + depth * 0.15f));
    }

    EyePainter Squeezed()
    {
        var reach = Height * 0.4f + 2.5f;
        using var wedge = new SKPathBuilder();
        wedge.MoveTo(-Span * 0.85f, -reach);
        wedge.LineTo(Span * 0.75f, 0);
        wedge.LineTo(-Span * 0.85f, reach);
        Stroke(wedge, look.Weight);
        return Lashes(new SKPoint(-Span * 0.7f, -reach));
    }

    EyePainter Brow(float lift, float slant)
    {
        canvas.Save();
        canvas.Translate(0, -Height - 5.5f - lift);
        canvas.RotateDegrees(slant);
        if (look.Brow != "")
        {
            canvas.DrawShape(look.Brow, Drawing.Pen(look.Hair, RimWidth));
            canvas.DrawShape(look.Brow, Drawing.Fill(look.Hair));
        }
        canvas.Restore();
        return this;
    }

    void Weep()
    {
        using var water = Drawing.Fill(Tear);
        using var rim = Drawing.Pen(Tear.Inked(0.4f), 1);
        var at = new SKPoint(-Width - 1, Height * 0.8f);
        canvas.DrawCircle(at, 3.2f, water);
        canvas.DrawCircle(at, 3.2f, rim);
    }

    /// <summary>Fills an eye's outline: the white, and upon it an iris that takes this share of it.</summary>
    void Fill(SKPath eye, float share, SKPoint gaze = default)
    {
        canvas.Save();
        canvas.ClipPath(eye, antialias: true);
        using var colour = Drawing.Fill(IrisColours(share));
        if (share < 1)
        {
            canvas.DrawColor(SKColors.White, SKBlendMode.SrcOver);
            // Eyes that turn a little towards the nose look at the viewer.
            var inwards = look.IsSingle ? 0 : (1 - share) * 0.4f;
            canvas.Translate(Width * (inwards + gaze.X), Height * gaze.Y);
            canvas.DrawOval(0, 0, Width * share, Height * share, colour);
        }
        else
            canvas.DrawPaint(colour);
        canvas.Scale(lightSide * share, share);
        DrawPupilAndLights();
        canvas.Restore();
        using var rim = Drawing.Pen(Dark, RimWidth);
        canvas.DrawPath(eye, rim);
    }

    /// <summary>Without a dark pupil the iris itself is dark, and its colour glows at the bottom.</summary>
    SKShader IrisColours(float share)
    {
        var box = new SKRect(0, -Height * share, 0, Height * share);
        return look.Pupil != "" && look.Core == Dark
            ? Drawing.Downwards(box, look.Iris.Inked(0.4f), look.Iris, look.Iris.Lighter(0.45f))
            : Drawing.Downwards(box, Dark, Dark.Mix(look.Iris, 0.12f), look.Iris);
    }

    void DrawPupilAndLights()
    {
        if (look.Pupil != "")
        {
            using var pupil = Scaled(look.Pupil, Width, Height);
            using var core = Drawing.Fill(look.Core);
            canvas.DrawPath(pupil, core);
        }
        using var white = Drawing.Fill(SKColors.White);
        var round = MathF.Min(Width, Height);
        foreach (var glint in look.Lights)
        {
            using var light = Scaled(glint.Shape, round * glint.Size, round * glint.Size);
            light.Offset(glint.X * Width, (glint.Y + look.Lid * 0.9f) * Height);
            canvas.DrawPath(light, white);
        }
    }

    /// <summary>Lashes fan out from the eye's outer corner.</summary>
    EyePainter Lashes(SKPoint corner)
    {
        using var lashes = new SKPathBuilder();
        for (var i = 0; i < look.Lashes; i++)
        {
            var (sin, cos) = MathF.SinCos(0.65f - i * 0.7f);
            var root = corner + new SKPoint(-0.5f * i, 2.2f * i);
            lashes.MoveTo(root);
            lashes.LineTo(root + new SKPoint(-4.6f * cos, -4.6f * sin));
        }
        Stroke(lashes, 2.1f);
        return this;
    }

    void Stroke(SKPathBuilder line, float width)
    {
        using var path = line.Detach();
        using var pen = Drawing.Pen(look.Ink, width);
        canvas.DrawPath(path, pen);
    }

    static SKPath Scaled(string data, float width, float height)
    {
        var path = SKPath.ParseSvgPathData(data);
        path.Transform(SKMatrix.CreateScale(width, height));
        return path;
    }
}
