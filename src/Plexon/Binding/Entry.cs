namespace Plexon;

/// <summary>One function of a native library, looked up at its first call.</summary>
public sealed class Entry(EntryTable table, string name)
{
    nint _address;

    public string Name => name;

    public nint Address => _address != 0 ? _address : _address = table.Find(name);
}
