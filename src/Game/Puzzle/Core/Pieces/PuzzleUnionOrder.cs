namespace Lumo;

/// <summary>The way of one piece into its union: its own place first, the core's last.</summary>
public readonly record struct PuzzleUnionOrder(PiecePlaceKey[] RouteArray, float Speed);
