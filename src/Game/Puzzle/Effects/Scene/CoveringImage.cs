namespace Lumo;

/// <summary>Saves drawing a large image for as long as the one beside this component covers it wholly.</summary>
public sealed class CoveringImage : Component
{
    public Image Covered { get; set; } = null!;

    protected override void OnLateUpdate() => Covered.Enabled = CanvasGroup.AlphaOf(Object) < 1;

    protected override void OnDisable() => Covered.Enabled = true;
}
