namespace Tamrin.Ralto.Tessel;

/// <summary>The kinds of script values. Where kinds meet in a sum, the later one wins.</summary>
public enum VariableType
{
    Int = 0,
    Float = 1,
    String = 2,
}
