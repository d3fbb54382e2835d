using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Reads along with the events that the window gets from an X server. Raylib keeps only the mouse's latest state, which
/// loses or misplaces a quick tap in a slow frame, and it doesn't notice that the window was hidden. Its callbacks can't
/// be reached from outside, so this hooks in one level below, where Xlib decodes each event.
/// </summary>
static unsafe class XEvents
{
    const int ButtonPress = 4;
    const int ButtonRelease = 5;
    const int UnmapNotify = 18;
    const int MapNotify = 19;
    const int LeftButton = 1;

    /// <summary>Xlib's own decoders, by the kind of event.</summary>
    static readonly Dictionary<int, nint> Decoders = [];

    /// <summary>Whether the window is out of sight, as when it is minimised.</summary>
    public static bool IsHidden { get; private set; }

    /// <summary>Begins to read along with the window that has just opened, until it closes. False without an X server.</summary>
    public static bool Listen()
    {
        IsHidden = false;
        var connection = WindowConnection();
        if (connection == 0)
            return false;
        foreach (var kind in (ReadOnlySpan<int>)[ButtonPress, ButtonRelease, UnmapNotify, MapNotify])
            Decoders[kind] = XESetWireToEvent(connection, kind, &Decode);
        return true;
    }

    static nint WindowConnection() =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libGL.so.1", out _) ? glXGetCurrentDisplay() : 0;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Decode(nint connection, void* decoded, WireEvent* wire)
    {
        if (wire->Kind is UnmapNotify or MapNotify)
            IsHidden = wire->Kind == UnmapNotify;
        else if (wire->Button == LeftButton)
            ButtonChange.Waiting.Enqueue(new ButtonChange(wire->Kind == ButtonPress, new Vector2(wire->X, wire->Y)));
        var decode = (delegate* unmanaged[Cdecl]<nint, void*, WireEvent*, int>)Decoders[wire->Kind];
        return decode(connection, decoded, wire);
    }

    /// <summary>An event as the X protocol sends it.</summary>
    [StructLayout(LayoutKind.Explicit)]
    struct WireEvent
    {
        [FieldOffset(0)]
        byte _code;

        [FieldOffset(1)]
        public byte Button;

        [FieldOffset(24)]
        public short X;

        [FieldOffset(26)]
        public short Y;

        /// <summary>The code's top bit only says that another program has sent the event.</summary>
        public readonly int Kind => _code & 0x7f;
    }

    [DllImport("libGL.so.1")]
    static extern nint glXGetCurrentDisplay();

    [DllImport("libX11.so.6")]
    static extern nint XESetWireToEvent(
        nint connection,
        int kind,
        delegate* unmanaged[Cdecl]<nint, void*, WireEvent*, int> decoder
    );
}
