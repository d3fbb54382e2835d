using System.Numerics;

namespace Engine;

/// <summary>Finds what drawing is confined to: the camera's viewport and all masks above a thing.</summary>
sealed class ClipFinder(Drawing drawing)
{
    readonly Dictionary<(Camera, Mask?), int> _known = [];

    public void Clear() => _known.Clear();

    /// <summary>The number of the clip, or -1 for the whole screen.</summary>
    public int Of(Camera camera, Mask? mask)
    {
        if (mask is null && camera.Viewport == new Rect(0, 0, 1, 1))
            return -1;
        if (_known.TryGetValue((camera, mask), out var known))
            return known;
        var view = camera.Viewport;
        var clip = new Clip(new Rect(view.X * 2 - 1, view.Y * 2 - 1, view.Width * 2, view.Height * 2), 0, default);
        var toClip = camera.ToClip;
        for (var at = mask; at is not null; at = at.Outer)
            clip = Within(clip, at, at.Place.ToWorld * toClip);
        drawing.Clips.Add(clip);
        return _known[(camera, mask)] = drawing.Clips.Count - 1;
    }

    static Clip Within(Clip clip, Mask mask, Matrix4x4 toClip)
    {
        var area = mask.Area;
        var (a, b) = (ToView(area.X, area.Y), ToView(area.Right, area.Top));
        var (c, d) = (ToView(area.X, area.Top), ToView(area.Right, area.Y));
        var least = Vector2.Max(
            Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)),
            new Vector2(clip.Area.X, clip.Area.Y)
        );
        var most = Vector2.Min(
            Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)),
            new Vector2(clip.Area.Right, clip.Area.Top)
        );
        var size = Vector2.Max(most - least, Vector2.Zero);
        clip = clip with { Area = new Rect(least.X, least.Y, size.X, size.Y) };
        // The shader takes one mask picture, so the innermost one is used.
        if (mask.Sprite is null || clip.Picture != 0)
            return clip;
        return clip with { Picture = Display.IdOf(mask.Sprite.Texture), ToPicture = ToPicture(mask.Sprite, a, d, c) };

        Vector2 ToView(float x, float y) => Vector2.Transform(new Vector2(x, y), toClip);
    }

    /// <summary>The corners are the lower left, the lower right and the upper left one.</summary>
    static Matrix3x2 ToPicture(Sprite sprite, Vector2 corner, Vector2 right, Vector2 up)
    {
        var fromUnit = new Matrix3x2(
            right.X - corner.X,
            right.Y - corner.Y,
            up.X - corner.X,
            up.Y - corner.Y,
            corner.X,
            corner.Y
        );
        Matrix3x2.Invert(fromUnit, out var toUnit);
        var part = sprite.Fractions;
        return toUnit * Matrix3x2.CreateScale(part.Width, part.Height) * Matrix3x2.CreateTranslation(part.X, part.Y);
    }
}
