using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Reads along with the clicks that macOS tells the window's view. A tap on a trackpad presses and releases almost at once,
/// and Raylib, which keeps only the mouse's latest state, loses most of them.
/// </summary>
[SupportedOSPlatform("macos")]
static unsafe class ViewClicks
{
    const string ObjectiveC = "/usr/lib/libobjc.A.dylib";

    /// <summary>What the view itself does with a press, a release and a movement.</summary>
    static delegate* unmanaged<nint, nint, nint, void> _press,
        _release,
        _move;

    static nint _moved;

    /// <summary>Begins to read along, with all windows that the program ever opens.</summary>
    public static void Listen()
    {
        var view = objc_getClass("GLFWContentView");
        // A second time, the hooks would call themselves.
        if (view == 0 || _press is not null)
            return;
        _moved = sel_registerName("mouseMoved:");
        _move = class_getMethodImplementation(view, _moved);
        _press = class_replaceMethod(view, sel_registerName("mouseDown:"), &Press, "v@:@");
        _release = class_replaceMethod(view, sel_registerName("mouseUp:"), &Release, "v@:@");
    }

    [UnmanagedCallersOnly]
    static void Press(nint view, nint message, nint click)
    {
        // Nobody tells a window in the background where the mouse goes, and this click may be what brings it to the front.
        _move(view, _moved, click);
        _press(view, message, click);
        ButtonChange.Waiting.Enqueue(new ButtonChange(IsPress: true, Raylib.GetMousePosition()));
    }

    [UnmanagedCallersOnly]
    static void Release(nint view, nint message, nint click)
    {
        _release(view, message, click);
        ButtonChange.Waiting.Enqueue(new ButtonChange(IsPress: false, Raylib.GetMousePosition()));
    }

    [DllImport(ObjectiveC)]
    static extern nint objc_getClass(string name);

    [DllImport(ObjectiveC)]
    static extern nint sel_registerName(string name);

    [DllImport(ObjectiveC)]
    static extern delegate* unmanaged<nint, nint, nint, void> class_getMethodImplementation(nint kind, nint message);

    [DllImport(ObjectiveC)]
    static extern delegate* unmanaged<nint, nint, nint, void> class_replaceMethod(
        nint kind,
        nint message,
        delegate* unmanaged<nint, nint, nint, void> method,
        string types
    );
}
