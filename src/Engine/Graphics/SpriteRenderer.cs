namespace Engine;

/// <summary>Shows a sprite in the world, 100 pixels a unit, hung up by its pivot.</summary>
public sealed class SpriteRenderer : Renderer
{
    public Sprite? Sprite { get; set; }

    public Color Color { get; set; } = Color.White;

    public override string? FindFlaw() => Sprite is null && Color.A > 0 ? "has no picture" : null;

    protected internal override void Paint(Painter painter)
    {
        if (Sprite is not null && Color.A > 0)
            painter.Draw(Sprite, Place.ToWorld, Color, Material);
    }
}
