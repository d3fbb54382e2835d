namespace Lumo;

/// <summary>Gives a skill's backdrop its colour: the tinted layers take it, and the board's ground a deep shade of it.</summary>
public sealed class PuzzleBackdropTint : Component
{
    /// <summary>How far the ground is darkened, so that pieces of every colour stand out on it.</summary>
    const float Shade = 0.5f;

    static readonly Color Night = new(0.14f, 0.04f, 0.3f);

    public Color Color { get; set; } = Color.White;

    /// <summary>A ground of its own, for a colour whose shade would be muddy.</summary>
    public Color? Ground { get; set; }

    protected override void OnCreate() => Object.Need<Effect>().Tint(Color);

    protected override void OnEnable()
    {
        if (PuzzleManager.Inst?.BgEffect.ImageStageMask is { } ground)
            ground.Color = (Ground ?? Color.Mix(Color, Night, Shade)).WithAlpha(ground.Color.A);
    }
}
