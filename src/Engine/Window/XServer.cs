using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The X server, which shows the windows on Linux.</summary>
static unsafe class XServer
{
    /// <summary>
    /// Kept open: a server whose last connection closes resets itself, and turns the window away if it comes in that moment.
    /// </summary>
    static nint _connection;

    /// <summary>Whether there is a desktop on which windows can open.</summary>
    public static bool CanOpenWindows =>
        !OperatingSystem.IsLinux() || _connection != 0 || (_connection = Connect()) != 0;

    /// <summary>Opens a connection that lasts as long as the program, or gives 0.</summary>
    public static nint Connect()
    {
        try
        {
            XSetErrorHandler(&TakeRefusal);
            return XOpenDisplay(0);
        }
        catch (DllNotFoundException)
        {
            return 0;
        }
    }

    /// <summary>Any window may vanish while it is asked for something. The system's own answer is to end the program.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int TakeRefusal(nint connection, void* refusal)
    {
        Log.Warning("the desktop has refused a request");
        return 0;
    }

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    static extern nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, void*, int> handler);
}
