using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The memory that Linux's C library hands out to drivers and other native libraries.</summary>
static class NativeMemory
{
    const int TrimThreshold = -1;
    const int MapThreshold = -3;

    /// <summary>
    /// Has every larger block, such as a picture, taken from the system by itself and given back at once. Otherwise the library
    /// soon puts them among the small ones, and the holes that they leave there grow to a sixth of the game's memory.
    /// </summary>
    public static void KeepLargeBlocksApart()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            SetOption(MapThreshold, 256 << 10);
            // A software renderer wants some megabytes anew each frame, which the library would give back in between.
            SetOption(TrimThreshold, 64 << 20);
        }
        catch (EntryPointNotFoundException)
        {
            // Other C libraries than the usual one have no such options.
        }
    }

    [DllImport("libc", EntryPoint = "mallopt")]
    static extern int SetOption(int option, int value);
}
