namespace Lumo;

/// <summary>Gives all tinted layers of a skill's backdrop one colour, so that its template names it only once.</summary>
public sealed class PuzzleBackdropTint : Component
{
    public Color Color { get; set; } = Color.White;

    protected override void OnCreate() => Object.Need<Effect>().Tint(Color);
}
