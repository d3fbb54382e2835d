namespace Engine;

/// <summary>As many pages as a frame needs. They are filled anew each time.</summary>
public sealed class VertexPages<T>(int capacity)
    where T : unmanaged
{
    readonly List<VertexPage<T>> _pages = [];

    public int Capacity => capacity;

    /// <summary>How many pages are in use.</summary>
    public int Count { get; private set; }

    public VertexPage<T> this[int number] => _pages[number];

    public void Clear() => Count = 0;

    /// <summary>The page to write on, with so much room.</summary>
    public VertexPage<T> PageFor(int vertices, int indices)
    {
        if (Count > 0 && _pages[Count - 1].HasRoom(vertices, indices))
            return _pages[Count - 1];
        if (vertices > capacity || indices > capacity * 3)
            throw new ArgumentException($"A mesh of {vertices} corners is too large to draw.");
        if (Count == _pages.Count)
            _pages.Add(new VertexPage<T>(capacity));
        _pages[Count].Clear();
        return _pages[Count++];
    }
}
