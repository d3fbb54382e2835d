namespace Tamrin.Ralto.Utils;

/// <summary>Flags addressed by their names.</summary>
public sealed class MultiStringFlagsValue(params string[] flagNames) : MultiFlagsValue
{
    public void Set(params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
            Set(GetFlagFromName(name));
    }

    public void Clear(params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
            Clear(GetFlagFromName(name));
    }

    /// <summary>Whether the flags of all the names are set.</summary>
    public bool Check(params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
        {
            if (!Check(GetFlagFromName(name)))
                return false;
        }
        return true;
    }

    /// <summary>The bit of a name, or none for an unknown one. There are 32 bits: later names share them.</summary>
    public uint GetFlagFromName(string name)
    {
        var index = Array.IndexOf(flagNames, name);
        return index < 0 ? Zero : 1u << index;
    }
}
