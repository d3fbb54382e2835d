namespace Engine;

/// <summary>Draws a sprite over its place's rectangle; the sprite's borders keep their size. Without one it is a plain colour.</summary>
public class Image : Graphic
{
    public Sprite? Sprite { get; set; }

    public ImageFill Fill { get; set; }

    /// <summary>Where the filling begins; see <see cref="ImageFill"/>.</summary>
    public int FillOrigin { get; set; }

    /// <summary>The share that is shown, from 0 to 1.</summary>
    public float FillAmount { get; set; } = 1;

    public bool FillClockwise { get; set; } = true;

    public override float PreferredWidth => Sprite?.Region.Width ?? 0;

    public override float PreferredHeight => Sprite?.Region.Height ?? 0;

    public override Texture? Texture => Sprite?.Texture;

    /// <summary>Gives the place the sprite's own size.</summary>
    public void SetNativeSize()
    {
        if (Sprite is not null)
            Place.Size = Sprite.Region.Size;
    }

    protected override void Build(MeshData mesh) =>
        mesh.AddQuad(Place.Rect, Sprite?.Fractions ?? new Rect(0, 0, 1, 1), Color);
}
