namespace Lumo;

/// <summary>What tints a piece.</summary>
public enum PieceColorMode
{
    DEFAULT = 0,
    SHIELD = 1,
    JAMMER = 2,
    JAMMER_DOWN = 3,
}
