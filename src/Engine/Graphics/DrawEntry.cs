namespace Engine;

/// <summary>One thing that one camera draws.</summary>
public readonly record struct DrawEntry(Camera Camera, Renderer Renderer);
