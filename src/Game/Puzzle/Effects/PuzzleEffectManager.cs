namespace Lumo;

/// <summary>Hands out the effects of a play.</summary>
public sealed partial class PuzzleEffectManager : Component { }
