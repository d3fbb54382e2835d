using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Asks an X desktop for what the window doesn't tell. The window only says whether the mouse's button is down when it is
/// asked, so that a tap that begins and ends in between would be lost; and it doesn't notice that it was put away.
/// </summary>
sealed unsafe class DesktopWatch : IDisposable
{
    const int WindowHidden = 18;
    const int WindowShown = 19;
    const int GenericEvent = 35;
    const int RawPress = 15;
    const int RawRelease = 16;
    const int AllPointers = 1;
    const int LeftButton = 1;

    /// <summary>
    /// Kept open: a server whose last line closes begins anew, and turns the window away if it comes in that moment.
    /// </summary>
    static nint _line;

    readonly nint _server;
    readonly nint _ownerProperty;
    bool _knowsWindow;

    bool _isHeld;
    bool _hasEnded;
    bool _isDue;
    bool _wasShown;

    /// <summary>Whether the window is out of sight, as when it is minimised.</summary>
    public bool IsPutAway { get; private set; }

    /// <summary>Whether there is a desktop on which windows can open.</summary>
    public static bool CanOpenWindows => !OperatingSystem.IsLinux() || _line != 0 || (_line = Connect()) != 0;

    /// <summary>Opens a line to the X server, or gives 0. It lasts as long as the program.</summary>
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

    public DesktopWatch()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _server = Connect();
            // Since 2.1, releases are told to everybody, and not only to the window that took the press.
            var (major, minor) = (2, 1);
            if (_server == 0 || XIQueryVersion(_server, ref major, ref minor) != 0)
                return;
            var wanted = stackalloc byte[3];
            foreach (var kind in (ReadOnlySpan<int>)[RawPress, RawRelease])
                wanted[kind / 8] |= (byte)(1 << kind % 8);
            var mask = new EventMask
            {
                Device = AllPointers,
                Length = 3,
                Bits = wanted,
            };
            XISelectEvents(_server, XDefaultRootWindow(_server), &mask, 1);
            _ownerProperty = XInternAtom(_server, "_NET_WM_PID", onlyIfKnown: false);
            XFlush(_server);
        }
        catch (DllNotFoundException)
        {
            // Then only very quick taps are lost.
        }
    }

    /// <summary>Hears what has happened. Called before the window takes its own events.</summary>
    public void Listen()
    {
        if (_server == 0)
            return;
        if (!_knowsWindow)
            FindWindow();
        var message = stackalloc long[24];
        while (XPending(_server) > 0)
        {
            XNextEvent(_server, message);
            var cookie = (Cookie*)message;
            if (cookie->Type is WindowHidden or WindowShown)
                IsPutAway = cookie->Type == WindowHidden;
            if (cookie->Type != GenericEvent || XGetEventData(_server, cookie) == 0)
                continue;
            if (cookie->Data->Button == LeftButton)
                Note(cookie->Kind == RawPress);
            XFreeEventData(_server, cookie);
        }
    }

    /// <summary>Whether a tap has passed that the window never showed. Called once it has taken its own events.</summary>
    public bool HasMissedTap(bool isDown)
    {
        _wasShown |= isDown;
        if (!_hasEnded)
            return false;
        // The window may hear of the same tap a little later.
        if (!_isDue)
        {
            _isDue = true;
            return false;
        }
        (_hasEnded, _isDue) = (false, false);
        return !_wasShown;
    }

    public void ForgetTap() => (_hasEnded, _isDue) = (false, false);

    public void Dispose()
    {
        if (_server != 0)
            XCloseDisplay(_server);
    }

    /// <summary>Any window may vanish while it is asked for something. The system's own answer is to end the program.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int TakeRefusal(nint server, void* refusal)
    {
        Log.Warning("the desktop has refused a request");
        return 0;
    }

    /// <summary>Our own window is the one that has the player's attention while it belongs to this process.</summary>
    void FindWindow()
    {
        const int Cardinal = 6;
        const long WindowChanges = 1 << 17;
        XGetInputFocus(_server, out var window, out _);
        if (window <= 1)
            return;
        XGetWindowProperty(
            _server,
            window,
            _ownerProperty,
            0,
            1,
            0,
            Cardinal,
            out _,
            out _,
            out var count,
            out _,
            out var owner
        );
        _knowsWindow = count == 1 && *owner == Environment.ProcessId;
        if (owner is not null)
            XFree(owner);
        if (_knowsWindow)
            XSelectInput(_server, window, WindowChanges);
    }

    void Note(bool isPress)
    {
        if (isPress)
            (_isHeld, _hasEnded, _isDue, _wasShown) = (true, false, false, false);
        else
            (_isHeld, _hasEnded) = (false, _isHeld);
    }

    [StructLayout(LayoutKind.Sequential)]
    struct EventMask
    {
        public int Device;
        public int Length;
        public byte* Bits;
    }

    /// <summary>An event whose contents have to be fetched.</summary>
    [StructLayout(LayoutKind.Explicit)]
    struct Cookie
    {
        [FieldOffset(0)]
        public int Type;

        [FieldOffset(36)]
        public int Kind;

        [FieldOffset(48)]
        public Contents* Data;
    }

    [StructLayout(LayoutKind.Explicit)]
    struct Contents
    {
        [FieldOffset(56)]
        public int Button;
    }

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    static extern nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, void*, int> handler);

    [DllImport("libX11.so.6")]
    static extern int XCloseDisplay(nint server);

    [DllImport("libX11.so.6")]
    static extern nint XDefaultRootWindow(nint server);

    [DllImport("libX11.so.6")]
    static extern int XFlush(nint server);

    [DllImport("libX11.so.6")]
    static extern int XPending(nint server);

    [DllImport("libX11.so.6")]
    static extern int XNextEvent(nint server, void* message);

    [DllImport("libX11.so.6")]
    static extern int XGetEventData(nint server, Cookie* message);

    [DllImport("libX11.so.6")]
    static extern void XFreeEventData(nint server, Cookie* message);

    [DllImport("libX11.so.6")]
    static extern int XGetInputFocus(nint server, out nint window, out int revertTo);

    [DllImport("libX11.so.6")]
    static extern nint XInternAtom(nint server, string name, bool onlyIfKnown);

    [DllImport("libX11.so.6")]
    static extern int XSelectInput(nint server, nint window, long events);

    [DllImport("libX11.so.6")]
    static extern int XFree(void* data);

    [DllImport("libX11.so.6")]
    static extern int XGetWindowProperty(
        nint server,
        nint window,
        nint property,
        long offset,
        long length,
        int delete,
        nint wantedType,
        out nint type,
        out int format,
        out long count,
        out long left,
        out long* value
    );

    [DllImport("libXi.so.6")]
    static extern int XIQueryVersion(nint server, ref int major, ref int minor);

    [DllImport("libXi.so.6")]
    static extern int XISelectEvents(nint server, nint window, EventMask* masks, int count);
}
