namespace Engine;

/// <summary>What a text field accepts.</summary>
public enum TextKind
{
    Any,

    /// <summary>Digits, with a minus before them if need be.</summary>
    Integer,

    /// <summary>A number with a decimal point.</summary>
    Decimal,
}
