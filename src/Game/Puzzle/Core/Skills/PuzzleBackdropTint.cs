namespace Lumo;

/// <summary>
/// Gives a skill's backdrop its colour: the tinted layers and the sky take it. The ground behind the pieces stays dark,
/// so that pieces of every colour stand out on it.
/// </summary>
public sealed class PuzzleBackdropTint : Component
{
    /// <summary>How much of the colour the sky takes.</summary>
    const float SkyShare = 0.6f;

    public Color Color { get; set; } = Color.White;

    protected override void OnCreate() => Object.Need<Effect>().Tint(Color);

    protected override void OnEnable() =>
        PuzzleManager.Inst?.BgEffect.SkyTint = Color.Mix(Color.White, Color, SkyShare);
}
