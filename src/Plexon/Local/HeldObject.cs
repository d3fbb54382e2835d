namespace Plexon.Local;

/// <summary>Gives an object an address for the duration of a callback.</summary>
readonly ref struct HeldObject(LocalObject? item)
{
    public nint Address { get; } = Objects.Own(item);

    public void Dispose() => Objects.Delete(Address);
}
