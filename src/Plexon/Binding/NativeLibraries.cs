using System.Runtime.InteropServices;

namespace Plexon;

/// <summary>Where the native libraries come from: the local services, or shared libraries in a folder.</summary>
public static class NativeLibraries
{
    /// <summary>
    /// Puts real libraries in the place of the local services. Taken from the environment's PLEXON_LIBRARIES, or to be set
    /// before the SDK's first use.
    /// </summary>
    public static string? Folder { get; set; } = Environment.GetEnvironmentVariable("PLEXON_LIBRARIES");

    internal static Func<string, nint> Open(string library, string module)
    {
        if (Folder is null)
            return Local.LocalLibrary.Open(module);
        var path = Path.Combine(Folder, OperatingSystem.IsWindows() ? $"{library}.dll" : $"lib{library}.so");
        return NativeLibrary.TryLoad(path, out var handle)
            ? name => NativeLibrary.TryGetExport(handle, name, out var address) ? address : 0
            : throw new DllNotFoundException($"The library {library} cannot be loaded from {path}.");
    }
}
