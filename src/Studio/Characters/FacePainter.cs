using SkiaSharp;
using Studio.Pictures;

namespace Studio.Characters;

/// <summary>Draws faces. The middle of the face is at 0, 0 and it is 100 wide and <see cref="Height"/> high.</summary>
public sealed class FacePainter(SKCanvas canvas, FaceLook look)
{
    public const float Height = 64;

    const float EyeLine = -3;
    const string OpenMouth = "M-9,9 Q0,12.5 9,9 Q9.5,23 0,23 Q-9.5,23 -9,9 Z";

    public static readonly IReadOnlyDictionary<string, Mouth> Mouths = new Mouth[]
    {
        new("cat", "M-8,9.5 Q-4,16 0,9.5 Q4,16 8,9.5", OpenMouth),
        new("smile", "M-7,10 Q0,18 7,10", OpenMouth),
        new("tiny", "M-4,12 Q0,16 4,12", "M-6,10 Q0,12 6,10 Q6.5,20 0,20 Q-6.5,20 -6,10 Z"),
        new(
            "nose",
            "M0,8 V12 M-7,12.5 Q-3.5,18 0,12 Q3.5,18 7,12.5",
            "M-8,13 Q0,16 8,13 Q8,25 0,25 Q-8,25 -8,13 Z",
            "M-4.5,5.5 Q0,3.5 4.5,5.5 Q3.5,10 0,10.3 Q-3.5,10 -4.5,5.5 Z"
        ),
        new(
            "beak",
            "",
            "M-8,11 H8 Q6,21 0,21 Q-6,21 -8,11 Z",
            "M-10,9.5 Q-8,4 0,3.5 Q8,4 10,9.5 Q6,15 0,16 Q-6,15 -10,9.5 Z"
        ),
    }.ToDictionary(mouth => mouth.Name);

    /// <summary>How each expression draws the eyes (for the left one; the right one is its mirror) and the mouth.</summary>
    static readonly Dictionary<Expression, (Action<FacePainter> Eye, Action<FacePainter> Mouth)> Expressions = new()
    {
        [Expression.Default] = (f => f.OpenEye(1), f => f.Line(f.Shape.Rest)),
        [Expression.Angry] = (f => f.Eye("M-8,-11 L7,-5", 1), f => f.Line("M-6,15 Q0,9 6,15")),
        [Expression.Sleep] = (f => f.Line("M-8,-1 Q0,7 8,-1"), f => f.Line("M-3.5,12 Q0,15 3.5,12")),
        [Expression.Stare] = (f => f.Eye("M-8,-9 H8", 0.78f), f => f.Line("M-5,13 H5")),
        [Expression.Laugh] = (f => f.Line("M-8.5,4 Q0,-11 8.5,4"), f => f.Open(f.Shape.Open)),
        [Expression.Sad] = (f => f.Eye("M-8,-9 L6,-14", 0.95f), f => f.Line("M-6,16 Q0,9.5 6,16")),
        [Expression.Surprise] = (
            f => f.Eye("M-6,-16 Q0,-19.5 6,-16", 1.18f),
            f => f.Open("M0,9 Q5,9 5,15 Q5,21 0,21 Q-5,21 -5,15 Q-5,9 0,9 Z")
        ),
        [Expression.Pain] = (f => f.Line("M-7,-7 L6,0 L-7,7"), f => f.Line("M-9,14 Q-6,9 -3,13 Q0,17 3,13 Q6,9 9,14")),
    };

    /// <summary>On which side of an eye the light is: its drawing is mirrored, the light is not.</summary>
    int _lightFrom = 1;

    Mouth Shape => Mouths[look.Mouth];

    public void Draw(Expression expression)
    {
        Cheeks(expression);
        var (eye, mouth) = Expressions[expression];
        foreach (var side in new[] { -1, 1 })
        {
            canvas.Save();
            canvas.Translate(side * look.Apart, EyeLine);
            canvas.Scale(-side, 1);
            _lightFrom = -side;
            eye(this);
            canvas.Restore();
        }
        mouth(this);
        if (Shape.Nose == "")
            return;
        canvas.DrawShape(Shape.Nose, Drawing.Fill(look.Nose));
        if (look.Nose != look.Eyes)
            Line(Shape.Nose);
    }

    void Cheeks(Expression expression)
    {
        var glow = expression is Expression.Laugh or Expression.Surprise ? 0.75f : 0.5f;
        using var paint = Drawing.Fill(look.Cheeks.Fade(glow));
        foreach (var side in new[] { -1, 1 })
            canvas.DrawOval(side * (look.Apart + 15.5f), 10.5f, 8.2f, 5, paint);
    }

    void OpenEye(float size)
    {
        var (width, height) = (look.EyeWidth * size, look.EyeHeight * size);
        using var iris = Drawing.Fill(
            SKShader.CreateLinearGradient(
                new SKPoint(0, -height),
                new SKPoint(0, height),
                [look.Eyes, look.Eyes, look.Eyes.Mix(look.Cheeks, 0.55f)],
                [0, 0.45f, 1],
                SKShaderTileMode.Clamp
            )
        );
        canvas.DrawOval(0, 0, width, height, iris);
        using var light = Drawing.Fill(SKColors.White);
        canvas.DrawCircle(-_lightFrom * width * 0.3f, -height * 0.42f, width * 0.42f, light);
        canvas.DrawCircle(_lightFrom * width * 0.35f, height * 0.4f, width * 0.2f, light);
    }

    /// <summary>An open eye under a brow.</summary>
    void Eye(string brow, float size)
    {
        OpenEye(size);
        Line(brow);
    }

    void Open(string mouth)
    {
        canvas.DrawShape(mouth, Drawing.Fill(Palette.Rgb(0xb8455f)));
        using var path = SKPath.ParseSvgPathData(mouth);
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        using var tongue = Drawing.Fill(Palette.Rgb(0xff9db0));
        canvas.DrawOval(0, path.Bounds.Bottom, path.Bounds.Width * 0.36f, path.Bounds.Height * 0.42f, tongue);
        canvas.Restore();
        Line(mouth);
    }

    void Line(string data) => canvas.DrawShape(data, Drawing.Pen(look.Eyes, 3.6f));
}
