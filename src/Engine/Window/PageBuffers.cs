namespace Engine;

/// <summary>Buffers for the pages of some frames. They are used in turn, so that none is written that the card still reads.</summary>
sealed class PageBuffers<T>(int[] layout)
    where T : unmanaged
{
    const int FramesUnderway = 3;

    readonly List<PageBuffer<T>>[] _buffers =
    [
        [],
        [],
        [],
    ];
    int _turn;
    int _next;

    public void EndFrame() => (_turn, _next) = ((_turn + 1) % FramesUnderway, 0);

    /// <summary>Copies pages to the card and gives the number of the first one's buffer.</summary>
    public int Fill(VertexPages<T> pages)
    {
        var (buffers, first) = (_buffers[_turn], _next);
        for (var i = 0; i < pages.Count; i++)
        {
            if (_next == buffers.Count)
                buffers.Add(new PageBuffer<T>(pages.Capacity, layout));
            buffers[_next++].Fill(pages[i]);
        }
        return first;
    }

    public PageBuffer<T> this[int number] => _buffers[_turn][number];
}
