using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The one window. It shows the screen as large as it fits, hands the player's input to the engine and keeps the pace.
/// </summary>
public sealed class GameWindow : IDisposable
{
    /// <summary>The player's input is taken this often while a frame waits for its time, so that no short tap is missed.</summary>
    const int LookMilliseconds = 3;

    /// <summary>By GLFW's numbers: no OpenGL at all, not this version, and no fitting picture format.</summary>
    static readonly string[] NoOpenGL = ["Error: 65542", "Error: 65543", "Error: 65545"];

    readonly RaylibCard _card;
    readonly WindowInput _input;
    readonly FramePace _pace = new();
    readonly Stopwatch _clock = new();
    bool _isClosing;
    string? _pictureFile;

    /// <summary>Opens the window where the player last left it.</summary>
    public GameWindow(string title)
    {
        if (!XServer.CanOpenWindows)
            throw new InvalidOperationException("There is no display on which a window could open.");
        // A second window would hook into the events of the first one's connection again, and the hook would call itself.
        if (Raylib.IsWindowReady())
            throw new InvalidOperationException("The window is open already.");
        NativeMemory.KeepLargeBlocksApart();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        // Without the last flag, a minimised window would hold the program until it comes back, even against being closed.
        Raylib.SetConfigFlags(
            ConfigFlags.ResizableWindow | ConfigFlags.HiddenWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow
        );
        // GNOME lists the program by the title that its window is made with, and garbles any letter beyond Latin.
        unsafe
        {
            Raylib.SetTraceLogCallback(&Explain);
            Raylib.InitWindow(360, 640, AppDomain.CurrentDomain.FriendlyName);
            Raylib.SetTraceLogCallback(null);
        }
        if (!Raylib.IsWindowReady())
            throw new InvalidOperationException("The window can't be opened.");
        Raylib.SetWindowTitle(title);
        Raylib.SetExitKey(KeyboardKey.Null);
        _input = new WindowInput();
        WindowPlace.Restore();
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        // The picture behind the window only takes on the new size when it is next swapped.
        Raylib.SwapScreenBuffer();
        Display.Card = _card = new RaylibCard();
    }

    /// <summary>Whether the library that opens windows was built for this machine's processor.</summary>
    public static bool IsBuiltForThisMachine => NativeLibrary.TryLoad("raylib", typeof(Raylib).Assembly, null, out _);

    /// <summary>The picture that the desktop shows for the window, from a PNG file. Windows on macOS have none.</summary>
    public static void SetIcon(string file)
    {
        if (OperatingSystem.IsMacOS() || !File.Exists(file))
            return;
        // Raylib itself opens no file whose path has letters beyond the system's own.
        var picture = Raylib.LoadImageFromMemory(Path.GetExtension(file), File.ReadAllBytes(file));
        if (!Raylib.IsImageValid(picture))
            return;
        Raylib.ImageFormat(ref picture, PixelFormat.UncompressedR8G8B8A8);
        Raylib.SetWindowIcon(picture);
        Raylib.UnloadImage(picture);
    }

    /// <summary>Whether neither the player nor the game has closed it.</summary>
    public bool IsOpen => !_isClosing && !Runtime.IsQuitting;

    /// <summary>Runs frames for as long as the window is open.</summary>
    public void Run()
    {
        while (IsOpen)
            Frame();
    }

    /// <summary>Waits until a frame is due, runs all that are, and shows the last.</summary>
    public void Frame()
    {
        var due = WaitForFrames();
        Runtime.Pause(_input.IsPutAway);
        if (Runtime.IsPaused)
            return;
        FitScreen();
        for (; due > 1; due--)
            Runtime.Frame((float)FramePace.FrameSeconds, isPainted: false);
        Runtime.Frame((float)FramePace.FrameSeconds);
        if (_pictureFile is { } file)
            SavePicture(file);
        _pictureFile = null;
        Raylib.SwapScreenBuffer();
    }

    /// <summary>Saves what the next frame shows as a PNG picture.</summary>
    public void TakePicture(string file) => _pictureFile = file;

    /// <summary>Paints the scenes as they stand and saves that as a PNG picture. No frame runs.</summary>
    public void SaveStill(string file)
    {
        FitScreen();
        Display.Paint();
        SavePicture(file);
        Raylib.SwapScreenBuffer();
    }

    public void Dispose()
    {
        WindowPlace.Save();
        Display.Card = null;
        Screen.Density = 1;
        Raylib.CloseWindow();
    }

    /// <summary>The largest rectangle of the screen's form in the middle of a window.</summary>
    public static Rect Fit(Vector2 window)
    {
        var scale = MathF.Min(window.X / Screen.Width, window.Y / Screen.Height);
        var size = Vector2.Max(Vector2.One, Vector2.Round(Screen.Size * scale));
        var corner = Vector2.Truncate((window - size) / 2);
        return new Rect(corner.X, corner.Y, size.X, size.Y);
    }

    /// <summary>Raylib says why a window gets no OpenGL 3.3, and then falls over the missing window.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void Explain(int level, sbyte* format, sbyte* values)
    {
        var text = Logging.GetLogMessage((nint)format, (nint)values);
        Log.Warning(text);
        if (!NoOpenGL.Any(text.Contains))
            return;
        Log.Error(
            "The graphics driver has no OpenGL 3.3. Install the one of the card's maker; a virtual machine needs its 3D acceleration turned on."
        );
        Environment.Exit(1);
    }

    void FitScreen()
    {
        _card.Frame = Fit(new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight()));
        Screen.Density = _card.Frame.Height / Screen.Height;
    }

    unsafe void SavePicture(string file)
    {
        var (width, height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var pixels = Rlgl.ReadScreenPixels(width, height);
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using var window = SKImage.FromPixelCopy(info, (nint)pixels);
        Raylib.MemFree(pixels);
        var frame = _card.Frame;
        var part = SKRectI.Create((int)frame.X, height - (int)frame.Top, (int)frame.Width, (int)frame.Height);
        using var screen = window.Subset(part);
        using var data = screen.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, data.ToArray());
    }

    /// <summary>Takes input until at least one frame is due, and gives their number.</summary>
    int WaitForFrames()
    {
        _clock.Start();
        while (true)
        {
            _input.Take();
            _isClosing |= Raylib.WindowShouldClose();
            var now = _clock.Elapsed.TotalSeconds;
            if (_pace.TakeDue(now) is > 0 and var due)
                return due;
            Thread.Sleep(Math.Clamp((int)((_pace.Next - now) * 1000), 1, LookMilliseconds));
        }
    }
}
