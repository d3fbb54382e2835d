namespace Lumo;

/// <summary>Counts how often its button is tapped.</summary>
public sealed class TapCounter : Component
{
    int _taps;

    public Label Shown { get; set; } = null!;

    public void OnTap() => Shown.Text = $"{++_taps}";
}
