namespace Lumo;

/// <summary>A line in the scene's list of effects, below their manager. The effect is called as its object is.</summary>
public sealed class SceneEffect : Component
{
    public Template Template { get; set; } = null!;

    public int Priority { get; set; }

    public int PoolSize { get; set; } = 1;
}
