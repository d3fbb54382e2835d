using System.Runtime.InteropServices;

namespace Plexon;

/// <summary>The callback that gives a library the buffers for the texts that it returns.</summary>
sealed unsafe class StringHelper
{
    delegate nint StringDelegate(nint text);

    // Held in a field, since the library keeps the delegate's address.
    readonly StringDelegate _stringDelegate = text => Utf8.Make(Utf8.Read(text));

    public StringHelper(Func<string, nint> export, string module)
    {
        var register = (delegate* unmanaged<nint, void>)export($"{EntryTable.Marker}RegisterStringCallback_{module}");
        register(Marshal.GetFunctionPointerForDelegate(_stringDelegate));
    }
}
