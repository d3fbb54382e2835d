using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Reads along with what Windows tells the window, since Raylib keeps only the mouse's latest state and so loses every
/// other quick tap of a slow frame.
/// </summary>
[SupportedOSPlatform("windows")]
static unsafe class WindowMessages
{
    const int WindowProcedure = -4;
    const uint LeftButtonDown = 0x201;
    const uint LeftButtonUp = 0x202;

    /// <summary>What the window itself does with its messages.</summary>
    static nint _own;

    /// <summary>Begins to read along with the window that has just opened, until it closes.</summary>
    public static void Listen() =>
        _own = SetWindowLongPtrW(
            (nint)Raylib.GetWindowHandle(),
            WindowProcedure,
            (nint)(delegate* unmanaged<nint, uint, nuint, nint, nint>)&Read
        );

    [UnmanagedCallersOnly]
    static nint Read(nint window, uint message, nuint keys, nint place)
    {
        if (message is LeftButtonDown or LeftButtonUp)
            ButtonChange.Waiting.Enqueue(
                new ButtonChange(message == LeftButtonDown, new Vector2((short)place, (short)(place >> 16)))
            );
        return CallWindowProcW(_own, window, message, keys, place);
    }

    [DllImport("user32")]
    static extern nint SetWindowLongPtrW(nint window, int index, nint value);

    [DllImport("user32")]
    static extern nint CallWindowProcW(nint procedure, nint window, uint message, nuint keys, nint place);
}
