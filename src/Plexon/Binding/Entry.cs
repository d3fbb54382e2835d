namespace Plexon;

/// <summary>One function of a native library, looked up at its first call.</summary>
public sealed class Entry(EntryTable table, string name)
{
    nint address;

    public string Name => name;

    public nint Address => address != 0 ? address : address = table.Find(name);
}
