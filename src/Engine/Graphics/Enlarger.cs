namespace Engine;

/// <summary>
/// Pictures are drawn for a window as high as the screen. For a larger one they get copies with more pixels, whose edges
/// are as sharp as the text beside them. Each is made once, a part a frame, and costs no more to draw.
/// </summary>
sealed class Enlarger(IGraphicsCard card)
{
    const float Growth = 1.5f;

    /// <summary>From how many pixels a unit the difference is seen.</summary>
    const float MinDensity = 1.2f;

    const int PixelsPerFrame = 1 << 19;

    readonly Queue<Texture> _waiting = [];

    /// <summary>How much of the first in line has been drawn.</summary>
    float _done;

    /// <summary>What to draw for a picture in a window of this size.</summary>
    public Texture Choose(Texture picture)
    {
        if (Screen.Density < MinDensity)
        {
            picture.Enlarged?.Dispose();
            picture.Enlarged = null;
        }
        else if (picture is { IsFromFile: true, Enlarged: null })
        {
            picture.Enlarged = Texture.ForDrawing((int)(picture.Width * Growth), (int)(picture.Height * Growth));
            _waiting.Enqueue(picture);
        }
        return picture.Enlarged is { IsDrawn: true } enlarged ? enlarged : picture;
    }

    public void Advance(Painter painter)
    {
        if (!_waiting.TryPeek(out var picture))
            return;
        if (picture is { IsDisposed: false, Enlarged: { IsDrawn: false } enlarged })
        {
            var share = MathF.Min((float)PixelsPerFrame / (enlarged.Width * enlarged.Height), 1 - _done);
            painter.Begin();
            painter.Enlarge(picture, new Rect(-1, _done * 2 - 1, 2, share * 2));
            card.Show(painter.Drawing, enlarged);
            _done += share;
            if (_done < 1)
                return;
            enlarged.IsDrawn = true;
        }
        _waiting.Dequeue();
        _done = 0;
    }
}
