namespace Engine;

/// <summary>A painted frame: corners, triangles, and the steps in which the card draws them. It is filled anew each time.</summary>
sealed class Drawing
{
    public List<VertexPage> Pages { get; } = [new()];

    public int PageCount { get; private set; } = 1;

    public List<DrawStep> Steps { get; } = [];

    public List<Clip> Clips { get; } = [];

    public VertexPage Page => Pages[PageCount - 1];

    public void Clear()
    {
        Steps.Clear();
        Clips.Clear();
        PageCount = 1;
        (Page.VertexCount, Page.IndexCount) = (0, 0);
    }

    /// <summary>A page with so much room.</summary>
    public VertexPage PageFor(int vertices, int indices)
    {
        if (Page.HasRoom(vertices, indices))
            return Page;
        if (PageCount == Pages.Count)
            Pages.Add(new VertexPage());
        PageCount++;
        (Page.VertexCount, Page.IndexCount) = (0, 0);
        return Page;
    }
}
