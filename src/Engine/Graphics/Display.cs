using System.Collections.Concurrent;

namespace Engine;

/// <summary>Paints the frames for the graphics card, if there is one.</summary>
public static class Display
{
    static readonly Painter Painter = new();
    static readonly ConcurrentQueue<uint> Unused = [];

    /// <summary>Whether anybody can see anything. Without a display, nothing is painted and no picture is read.</summary>
    public static bool IsOpen => Card is not null;

    internal static IGraphicsCard? Card { get; set; }

    /// <summary>Draws the current frame.</summary>
    internal static void Paint()
    {
        if (Card is null)
            return;
        while (Unused.TryDequeue(out var texture))
            Card.RemoveTexture(texture);
        foreach (var camera in Camera.Working)
        {
            if (camera.Target is { } target)
                Paint(target);
        }
        Paint(null);
    }

    /// <summary>The card's name of a texture; without one, that of plain white.</summary>
    internal static uint IdOf(Texture? texture) => texture?.IdOn(Card!) ?? 0;

    /// <summary>Frees a texture of the card when the next frame begins. May be called on any thread.</summary>
    internal static void Discard(uint texture) => Unused.Enqueue(texture);

    static void Paint(Texture? target)
    {
        Painter.Begin();
        var entries = DrawOrder.Current;
        var next = 0;
        foreach (var camera in Camera.Working)
        {
            var isMeant = camera.Target == target;
            if (isMeant)
                Painter.Look(camera);
            for (; next < entries.Length && entries[next].Camera == camera; next++)
            {
                if (isMeant)
                    Paint(entries[next]);
            }
        }
        Card!.Show(Painter.Drawing, target);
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
