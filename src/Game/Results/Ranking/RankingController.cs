namespace Lumo;

/// <summary>The weekly ranking's board at home.</summary>
public sealed class RankingController : Component { }
