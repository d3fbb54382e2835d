namespace Lumo;

/// <summary>One piece on the board.</summary>
public sealed partial class PieceController : Component { }
