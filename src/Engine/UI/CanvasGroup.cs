namespace Engine;

/// <summary>Fades everything below its object as one, and can take it out of use.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    /// <summary>Whether the controls below react; if not, they still stop touches.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Whether the elements below stop touches at all.</summary>
    public bool Blocks { get; set; } = true;
}
