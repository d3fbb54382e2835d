namespace Lumo;

/// <summary>What one pool of effects is made from.</summary>
/// <param name="Priority">Of two effects with the same sorting order, the one with the higher priority lies in front.</param>
/// <param name="Parent">Where the pool hangs; below the manager if none is named.</param>
public record EffectTemplate(string Name, Template? Template, int Priority, int PoolSize, SceneObject? Parent);
