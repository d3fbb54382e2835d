namespace Tamrin.Ralto.Tessel;

/// <summary>How the player beside it shows text and characters. Scripts change it with "config".</summary>
public sealed class ScriptEngineADVStatus : Component
{
    /// <summary>Seconds for each letter; at 0 a line shows at once.</summary>
    public float WordDelay { get; set; } = 0.1f;

    /// <summary>Dyes the character that speaks.</summary>
    public Color FocusColor { get; set; } = Color.White;

    /// <summary>Dyes the others meanwhile.</summary>
    public Color NonFocusColor { get; set; } = new(0.5f, 0.5f, 0.5f);
}
