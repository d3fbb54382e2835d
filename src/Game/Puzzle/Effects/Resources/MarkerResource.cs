namespace Lumo;

/// <summary>The pictures of one kind of marker, below the <see cref="PieceResource"/>. Its object gives it its name.</summary>
public sealed class MarkerResource : Component
{
    public Sprite[] Sprites { get; set; } = [];
}
