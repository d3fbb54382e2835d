namespace Plexon.Local;

/// <summary>An object of the SDK itself: what the proxy of the same name stands for.</summary>
abstract class LocalObject
{
    /// <summary>The address under which callers know it; 0 while nobody does.</summary>
    public nint Address { get; set; }

    /// <summary>The parts of this object that callers hold views into. Their addresses are released with its own.</summary>
    public List<LocalObject>? Lent { get; set; }
}
