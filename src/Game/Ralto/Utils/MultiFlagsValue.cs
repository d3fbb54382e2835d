namespace Tamrin.Ralto.Utils;

/// <summary>Up to 32 flags in one number.</summary>
public class MultiFlagsValue
{
    public const uint Zero = 0;

    public uint Value { get; private set; }

    public bool AllCleared => Value == Zero;

    public void Set(uint mask) => Value |= mask;

    public void Clear(uint mask) => Value &= ~mask;

    /// <summary>Whether any flag of the mask is set.</summary>
    public bool Check(uint mask) => (Value & mask) != 0;

    public void ClearAll() => Value = Zero;
}
