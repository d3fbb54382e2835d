using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// Takes pictures to the graphics card before they are drawn, a part a frame: a large one sent at once would hold up the
/// frame that first shows it.
/// </summary>
static class TextureQueue
{
    const int BytesAFrame = 1 << 20;

    static readonly ConcurrentQueue<Texture> Waiting = [];

    /// <summary>Lines up a texture whose pixels are there, if anybody can see it. May be called on any thread.</summary>
    public static void Add(Texture texture)
    {
        if (Display.IsOpen)
            Waiting.Enqueue(texture);
    }

    public static void Advance(IGraphicsCard card)
    {
        var left = BytesAFrame;
        while (left > 0 && Waiting.TryPeek(out var texture) && texture.Send(card, ref left))
            Waiting.TryDequeue(out _);
    }
}
