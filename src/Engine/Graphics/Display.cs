using System.Collections.Concurrent;

namespace Engine;

/// <summary>Paints the frames for the graphics card, if there is one.</summary>
public static class Display
{
    static readonly Painter Painter = new();
    static readonly ConcurrentQueue<uint> Unused = [];
    static Enlarger? _enlarger;

    /// <summary>Whether anybody can see anything. Without a display, nothing is painted and no picture is read.</summary>
    public static bool IsOpen => Card is not null;

    /// <summary>What shows the game: the window's card, or one of a test, or none.</summary>
    public static IGraphicsCard? Card
    {
        get;
        set
        {
            field = value;
            Queue = value is null ? null : new TextureQueue(value);
            _enlarger = value is null ? null : new Enlarger(value);
            Unused.Clear();
        }
    }

    /// <summary>The textures that wait for their upload. A new card gets a new, empty queue.</summary>
    internal static TextureQueue? Queue { get; private set; }

    /// <summary>Draws the current frame.</summary>
    internal static void Paint()
    {
        if (Card is null)
            return;
        while (Unused.TryDequeue(out var texture))
            Card.RemoveTexture(texture);
        Queue!.Advance();
        _enlarger!.Advance(Painter);
        for (var i = 0; i < Camera.Working.Count; i++)
        {
            if (Camera.Working[i].Sheet is { } sheet && !IsPainted(sheet, i))
                Paint(sheet);
        }
        Paint(null);
    }

    /// <summary>The card's id of a texture; for none, that of plain white.</summary>
    internal static uint IdOf(Texture? texture) => texture is null ? 0 : _enlarger!.Choose(texture).IdOn(Card!);

    /// <summary>Frees a texture of the card when the next frame begins. May be called on any thread.</summary>
    internal static void Discard(uint texture) => Unused.Enqueue(texture);

    /// <summary>Whether a camera before this one draws into the same texture; all are painted together.</summary>
    static bool IsPainted(Texture sheet, int camera)
    {
        for (var i = 0; i < camera; i++)
        {
            if (Camera.Working[i].Sheet == sheet)
                return true;
        }
        return false;
    }

    /// <summary>Paints what all cameras draw into one texture, or to the screen.</summary>
    static void Paint(Texture? sheet)
    {
        Painter.Begin();
        var entries = DrawOrder.Current;
        var next = 0;
        foreach (var camera in Camera.Working)
        {
            var isMeant = camera.Sheet == sheet;
            if (isMeant)
                Painter.Look(camera);
            else if (sheet is null && camera.Target is null)
                Painter.Soften(camera.Sheet!, camera.Smoothing);
            for (; next < entries.Length && entries[next].Camera == camera; next++)
            {
                if (isMeant)
                    Paint(entries[next]);
            }
        }
        Card!.Show(Painter.Drawing, sheet);
    }

    static void Paint(DrawEntry entry)
    {
        try
        {
            Painter.Paint(entry.Camera, entry.Renderer);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, $"{entry.Renderer.GetType().Name} of {entry.Renderer.Object.Path}");
        }
    }
}
