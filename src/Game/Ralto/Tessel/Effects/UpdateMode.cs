namespace Tamrin.Ralto.Tessel;

/// <summary>When a stage effect controller goes on.</summary>
public enum UpdateMode
{
    /// <summary>Every frame, which looks smoothest.</summary>
    LATE_UPDATE = 0,

    /// <summary>Every physics step.</summary>
    FIXED_UPDATE = 1,
}
