using SkiaSharp;
using Studio.Pictures;

namespace Studio.Characters;

/// <summary>Draws faces. The middle of the face is at 0, 0 and it is 100 wide and <see cref="Height"/> high.</summary>
public sealed class FacePainter(SKCanvas canvas, FaceLook look)
{
    public const float Height = 64;

    const float LineWidth = 2.9f;

    /// <summary>How far from the middle a cheek may be, so that it stays within the face.</summary>
    const float FarthestCheek = 38;

    static readonly SKColor Throat = Palette.Rgb(0xa8324f);
    static readonly SKColor Tongue = Palette.Rgb(0xff9db0);

    /// <summary>The mouth of each expression. A closed path is an open mouth.</summary>
    static readonly Dictionary<Expression, Func<Mouth, string>> Mouths = new()
    {
        [Expression.Default] = own => own.Rest,
        [Expression.Angry] = _ => "M-3.5,5.5 A3.5,3.5 0 1 1 3.5,5.5 A3.5,3.5 0 1 1 -3.5,5.5 Z",
        [Expression.Sleep] = _ => "M-3,3 Q0,6 3,3",
        [Expression.Stare] = _ => "M-3,2 Q0,5.5 3,2",
        [Expression.Laugh] = own => own.Laughing,
        [Expression.Sad] = _ => "M-5,6.5 Q0,1 5,6.5",
        [Expression.Surprise] = _ => "M-4.5,6.5 A4.5,5.5 0 1 1 4.5,6.5 A4.5,5.5 0 1 1 -4.5,6.5 Z",
        [Expression.Pain] = _ => "M-4,3.5 H4",
    };

    public void Draw(Expression expression)
    {
        DrawCheeks(expression);
        foreach (var stroke in look.Strokes.Where(stroke => !stroke.IsOver))
            stroke.Draw(canvas);
        DrawEyes(expression);
        DrawMouth(expression);
        foreach (var stroke in look.Strokes.Where(stroke => stroke.IsOver))
            stroke.Draw(canvas);
    }

    void DrawCheeks(Expression expression)
    {
        var (eyes, cheek) = (look.Eyes, look.Cheek);
        var glow = expression is Expression.Laugh or Expression.Surprise or Expression.Angry ? 0.2f : 0;
        var aside = MathF.Min(eyes.Place.X + eyes.Size.Width + 6, FarthestCheek);
        foreach (var side in new[] { -1, 1 })
        {
            canvas.Save();
            canvas.Translate(side * aside, eyes.Place.Y + eyes.Size.Height * 0.7f + 8);
            canvas.DrawShape(cheek.Patch, Drawing.Fill(look.CheekColour.Fade(MathF.Min(1, cheek.Opacity + glow))));
            if (cheek.Lines != "")
                canvas.DrawShape(cheek.Lines, Drawing.Pen(look.CheekColour.Inked(0.15f), 1.5f));
            canvas.Restore();
        }
    }

    void DrawEyes(Expression expression)
    {
        var eyes = look.Eyes;
        foreach (var side in eyes.IsSingle ? [1] : new[] { 1, -1 })
        {
            canvas.Save();
            canvas.Scale(side, 1);
            canvas.Translate(eyes.IsSingle ? 0 : -eyes.Place.X, eyes.Place.Y);
            new EyePainter(canvas, eyes, side).Draw(expression);
            canvas.Restore();
        }
    }

    void DrawMouth(Expression expression)
    {
        var own = look.Mouth;
        var mouth = Mouths[expression](own);
        canvas.Save();
        canvas.Translate(0, look.MouthLine);
        canvas.Scale(look.MouthSize);
        // A beak, which has no mouth at rest, can only open.
        if (mouth.EndsWith('Z'))
            DrawOpen(mouth);
        else if (own.Rest != "")
            canvas.DrawShape(mouth, Pen(look.MouthInk, 1));
        if (expression == Expression.Default)
            DrawOutlined(own.Teeth, SKColors.White, SKColor.Parse(EyeLook.Dark));
        DrawOutlined(own.Nose, look.Nose, look.Nose.Inked(0.7f));
        canvas.Restore();
    }

    void DrawOpen(string mouth)
    {
        canvas.DrawShape(mouth, Drawing.Fill(Throat));
        using var path = SKPath.ParseSvgPathData(mouth);
        var box = path.TightBounds;
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        using var tongue = Drawing.Fill(Tongue);
        canvas.DrawOval(0, box.Bottom, box.Width * 0.38f, box.Height * 0.48f, tongue);
        canvas.Restore();
        canvas.DrawShape(mouth, Pen(look.MouthInk, 0.75f));
    }

    void DrawOutlined(string data, SKColor fill, SKColor line)
    {
        if (data == "")
            return;
        canvas.DrawShape(data, Drawing.Fill(fill));
        canvas.DrawShape(data, Pen(line, 0.5f));
    }

    /// <summary>A line that is as wide in a large mouth as in a small one.</summary>
    SKPaint Pen(SKColor colour, float share) => Drawing.Pen(colour, LineWidth * share / look.MouthSize);
}
