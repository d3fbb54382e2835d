namespace Plexon.Local;

/// <summary>An object that a callback may look into while it runs.</summary>
readonly ref struct HeldObject(LocalObject? item)
{
    public nint Address { get; } = Objects.Own(item);

    public void Dispose() => Objects.Delete(Address);
}
