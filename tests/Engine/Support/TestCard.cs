namespace Engine.Tests;

/// <summary>A graphics card that only remembers what it was to draw.</summary>
sealed class TestCard : IGraphicsCard
{
    uint _textures;

    /// <summary>What was drawn last to the screen, step by step.</summary>
    public List<ShownStep> Steps { get; } = [];

    /// <summary>The first corner of each part and mark of the models that were drawn last.</summary>
    public List<SolidVertex> Solids { get; } = [];

    /// <summary>What the last drawing says that it hides.</summary>
    public Cover[] Covers { get; private set; } = [];

    public List<uint> Removed { get; } = [];

    /// <summary>How many rows of pixels each texture has been sent.</summary>
    public Dictionary<uint, int> Rows { get; } = [];

    /// <summary>The textures that were drawn into.</summary>
    public List<Texture> Targets { get; } = [];

    public uint AddTexture(int width, int height) => ++_textures;

    public void ChangeTexture(uint texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) =>
        Rows[texture] = Rows.GetValueOrDefault(texture) + height;

    public void RemoveTexture(uint texture) => Removed.Add(texture);

    public void Show(Drawing drawing, Texture? target)
    {
        if (target is not null)
        {
            Targets.Add(target);
            return;
        }
        Covers = [.. drawing.Covers];
        Steps.Clear();
        Solids.Clear();
        for (var page = 0; page < drawing.Solid.Count; page++)
        {
            for (var corner = 0; corner < drawing.Solid[page].VertexCount; corner += 4)
                Solids.Add(drawing.Solid[page].Vertices[corner]);
        }
        foreach (var step in drawing.Steps)
        {
            var corners = step.Shading >= Shading.Skin ? [] : Corners(drawing.Flat[step.Page], step);
            Steps.Add(
                new ShownStep(step, step.Clip < 0 ? null : drawing.Clips[step.Clip], drawing.ExtentOf(step), corners)
            );
        }
    }

    static CardVertex[] Corners(VertexPage<CardVertex> page, DrawStep step) =>
        [.. page.Indices.Skip(step.FirstIndex).Take(step.IndexCount).Distinct().Select(index => page.Vertices[index])];
}
