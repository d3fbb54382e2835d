using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// Takes pictures to one graphics card before they are drawn, a part a frame: a large one sent at once would hold up the
/// frame that first shows it.
/// </summary>
sealed class TextureQueue(IGraphicsCard card)
{
    const int BytesPerFrame = 1 << 20;

    readonly ConcurrentQueue<Texture> _waiting = [];

    /// <summary>The texture that is partly sent. TryPeek would make the queue keep its dequeued textures alive.</summary>
    Texture? _current;

    /// <summary>Lines up a texture whose pixels are there. May be called on any thread.</summary>
    public void Add(Texture texture) => _waiting.Enqueue(texture);

    public void Advance()
    {
        var left = BytesPerFrame;
        while (left > 0 && (_current is not null || _waiting.TryDequeue(out _current)))
        {
            if (_current.Send(card, ref left))
                _current = null;
        }
    }
}
