using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using Xunit;
using Raylib = Raylib_cs.Raylib;

namespace Engine.Tests;

public sealed class WindowTests : FrameTest
{
    // The states of a window, as a window manager tells it of them.
    const nint Normal = 1;
    const nint Iconic = 3;

    [Theory]
    [InlineData(720, 1280, 0, 0, 720, 1280)]
    [InlineData(1000, 640, 320, 0, 360, 640)]
    [InlineData(360, 1000, 0, 180, 360, 640)]
    public void The_screen_keeps_its_form_in_any_window(int width, int height, int x, int y, int shownWidth, int shown)
    {
        Assert.Equal(new Rect(x, y, shownWidth, shown), GameWindow.Fit(new Vector2(width, height)));
    }

    [Fact]
    public void A_window_shows_what_the_scene_holds()
    {
        using var screen = VirtualScreen.Start();
        Assert.SkipWhen(screen is null, "This machine has no virtual screen.");
        using var window = new GameWindow("test");
        BuildScene();
        var file = Path.GetTempFileName();
        window.TakePicture(file);
        window.Frame();
        using var picture = SKBitmap.Decode(file);
        File.Delete(file);
        // Nearly 85% of the virtual screen's 1400 rows, without a line beside the picture.
        Assert.Equal((666, 1184), (picture.Width, picture.Height));
        Assert.Equal((666, 1184), (Raylib.GetScreenWidth(), Raylib.GetScreenHeight()));
        Assert.Equal(new SKColor(255, 255, 0), At(10, 10));
        Assert.Equal(new SKColor(255, 0, 0), At(360, 700));
        Assert.Equal(new SKColor(0, 0, 255), At(360, 580));
        Assert.Equal(new SKColor(255, 255, 0), At(300, 640));
        Assert.Equal(new SKColor(255, 255, 0), At(360, 760));

        SKColor At(float x, float y) =>
            picture.GetPixel((int)(x / Screen.Width * picture.Width), (int)((1 - y / Screen.Height) * picture.Height));
    }

    [Fact]
    public void A_window_closed_in_full_screen_opens_where_it_was_closed_before()
    {
        using var screen = VirtualScreen.Start();
        Assert.SkipWhen(screen is null, "This machine has no virtual screen.");
        using (new GameWindow("test"))
        {
            Raylib.SetWindowSize(450, 800);
            Raylib.SetWindowPosition(50, 60);
        }
        using (new GameWindow("test"))
        {
            // All of the virtual screen but some rows, as beside a Mac's camera.
            Raylib.SetWindowSize(1280, 1360);
            Raylib.SetWindowPosition(0, 40);
        }
        using var window = new GameWindow("test");
        Assert.Equal(new Vector2(50, 60), Raylib.GetWindowPosition());
        Assert.Equal((450, 800), (Raylib.GetScreenWidth(), Raylib.GetScreenHeight()));
    }

    [Fact]
    public void What_an_opaque_picture_covers_is_left_out_and_nobody_can_tell()
    {
        using var screen = VirtualScreen.Start();
        Assert.SkipWhen(screen is null, "This machine has no virtual screen.");
        using var window = new GameWindow("test");
        BuildScene();
        var cover = new SceneObject("Cover", Scenes.Find("Canvas")!).Add<Image>();
        cover.Place.AnchoredPosition = new Vector2(13.3f, 7.7f);
        cover.Place.Size = new Vector2(611, 903);
        var green = new Texture(1, 1, [0, 255, 0, 255]);
        var sprite = new Sprite("", green, new Rect(0, 0, 1, 1), default, default);
        cover.Sprite = sprite;
        window.Frame();
        var whole = Still();
        cover.Sprite = sprite with { SolidFrom = 0 };
        Assert.Equal(whole, Still());

        byte[] Still()
        {
            var file = Path.GetTempFileName();
            window.SaveStill(file);
            var picture = File.ReadAllBytes(file);
            File.Delete(file);
            return picture;
        }
    }

    [Fact]
    public void A_second_window_is_refused_while_the_first_is_open()
    {
        using var screen = VirtualScreen.Start();
        Assert.SkipWhen(screen is null, "This machine has no virtual screen.");
        using var window = new GameWindow("test");
        Assert.Throws<InvalidOperationException>(static () => new GameWindow("second"));
        window.Frame();
    }

    [Fact]
    public void A_request_that_the_desktop_refuses_does_not_end_the_program()
    {
        const nint Gone = 12345;
        using var screen = VirtualScreen.Start();
        Assert.SkipWhen(screen is null, "This machine has no virtual screen.");
        using var window = new GameWindow("test");
        var line = XOpenDisplay(0);
        XMapWindow(line, Gone);
        XSync(line, discard: false);
        XCloseDisplay(line);
    }

    [Fact]
    public void Taps_that_are_all_made_between_two_frames_keep_their_places_and_their_order()
    {
        using var screen = VirtualScreen.Start();
        Assert.SkipWhen(screen is null, "This machine has no virtual screen.");
        using var window = new GameWindow("test");
        var log = new SceneObject("Log").Add<TouchLog>();
        window.Frame();
        var size = new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        var corner = Raylib.GetWindowPosition();
        var made = Enumerable
            .Range(0, 20)
            .Select(i => (IsPress: i % 2 == 0, Pixel: new Vector2(600 - 25 * i, 40 + 55 * i)))
            .ToList();

        var line = XOpenDisplay(0);
        foreach (var (isPress, pixel) in made)
        {
            XTestFakeMotionEvent(line, screen: 0, (int)(corner.X + pixel.X), (int)(corner.Y + pixel.Y), delay: 0);
            XTestFakeButtonEvent(line, button: 1, isPress, delay: 0);
        }
        XCloseDisplay(line);
        for (var frame = 0; frame < 2 * made.Count; frame++)
            window.Frame();

        Assert.Equal(made, log.Changes.Select(touch => (touch.IsDown, InWindow(touch.Position))));

        Vector2 InWindow(Vector2 point) =>
            Vector2.Round(new Vector2(point.X, Screen.Height - point.Y) / Screen.Size * size);
    }

    [Fact]
    public void A_minimised_window_pauses_the_game_lifts_the_finger_and_does_not_hold_the_program()
    {
        using var screen = VirtualScreen.Start();
        Assert.SkipWhen(screen is null, "This machine has no virtual screen.");
        using var window = new GameWindow("test");
        window.Frame();
        var line = XOpenDisplay(0);
        XGetInputFocus(line, out var focused, out _);
        XTestFakeButtonEvent(line, button: 1, isPress: true, delay: 0);
        XSync(line, discard: false);
        window.Frame();
        Assert.True(Input.Touches is [{ IsDown: true }]);
        Mark(Iconic);
        // Lets a program go on that is held, so that the test fails instead of hanging.
        using (new Timer(_ => Mark(Normal), state: null, TimeSpan.FromSeconds(10), Timeout.InfiniteTimeSpan))
            window.Frame();
        Assert.True(Runtime.IsPaused);
        Mark(Normal);
        window.Frame();
        Assert.False(Input.Touches is [{ IsDown: true }]);
        XCloseDisplay(line);

        // Tells the window of its state as a window manager does.
        void Mark(nint state)
        {
            var kind = XInternAtom(line, "WM_STATE", onlyIfExists: false);
            XChangeProperty(line, focused, kind, kind, format: 32, mode: 0, [state, 0], count: 2);
            XSync(line, discard: false);
        }
    }

    [Theory]
    [InlineData(60, 60, 600)]
    [InlineData(60, 144, 600)]
    [InlineData(60, 19, 600)]
    [InlineData(20, 60, 200)]
    [InlineData(60, 2, 100)]
    public void Ten_seconds_have_the_same_frames_on_any_machine_that_does_not_hang(int target, int pictures, int frames)
    {
        Time.TargetFrameRate = target;
        var pace = new FramePace();

        var run = Enumerable.Range(0, 10 * pictures + 1).Sum(picture => pace.TakeDue((double)picture / pictures));

        Assert.InRange(run, frames, frames + 1);
    }

    sealed class TouchLog : Component
    {
        public List<Touch> Changes { get; } = [];

        protected override void OnUpdate()
        {
            if (Input.Touches is [{ Phase: TouchPhase.Began or TouchPhase.Ended } touch])
                Changes.Add(touch);
        }
    }

    [DllImport("libXtst.so.6")]
    static extern int XTestFakeMotionEvent(nint line, int screen, int x, int y, nint delay);

    [DllImport("libXtst.so.6")]
    static extern int XTestFakeButtonEvent(nint line, int button, bool isPress, nint delay);

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    static extern int XMapWindow(nint line, nint window);

    [DllImport("libX11.so.6")]
    static extern int XGetInputFocus(nint line, out nint window, out int revert);

    [DllImport("libX11.so.6")]
    static extern nint XInternAtom(nint line, [MarshalAs(UnmanagedType.LPStr)] string name, bool onlyIfExists);

    [DllImport("libX11.so.6")]
    static extern int XChangeProperty(
        nint line,
        nint window,
        nint property,
        nint type,
        int format,
        int mode,
        nint[] values,
        int count
    );

    [DllImport("libX11.so.6")]
    static extern int XSync(nint line, bool discard);

    [DllImport("libX11.so.6")]
    static extern int XCloseDisplay(nint line);

    /// <summary>A sprite, red above blue and 200 points high, of which a mask shows the middle 100 x 200.</summary>
    static void BuildScene()
    {
        var eye = new SceneObject("Camera");
        eye.Place.LocalPosition = new Vector3(0, 0, -10);
        eye.Add<Camera>().Background = new Color(1, 1, 0);
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>();
        var mask = new SceneObject("Mask", canvas);
        mask.Place.Size = new Vector2(100, 200);
        mask.Add<Mask>();
        var image = new SceneObject("Image", mask);
        image.Place.Size = new Vector2(400, 200);
        var texture = new Texture(1, 2, [255, 0, 0, 255, 0, 0, 255, 255]);
        image.Add<Image>().Sprite = new Sprite("", texture, new Rect(0, 0, 1, 2), default, default);
    }
}
