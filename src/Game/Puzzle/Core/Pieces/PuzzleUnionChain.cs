namespace Lumo;

/// <summary>A place that a union's search has reached, and the one from which it came there. The core has no parent.</summary>
public sealed record PuzzleUnionChain(PuzzleUnionChain? Parent, PiecePlaceKey Self)
{
    public PiecePlaceKey[] RouteToCore() => [Self, .. Parent?.RouteToCore() ?? []];
}
