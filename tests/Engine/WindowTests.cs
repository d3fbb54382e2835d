using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class WindowTests : EngineTest
{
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
        // Nine tenths of the virtual screen's 1400 rows.
        Assert.Equal((709, 1260), (picture.Width, picture.Height));
        Assert.Equal(new SKColor(255, 255, 0), At(10, 10));
        Assert.Equal(new SKColor(255, 0, 0), At(360, 700));
        Assert.Equal(new SKColor(0, 0, 255), At(360, 580));
        Assert.Equal(new SKColor(255, 255, 0), At(300, 640));
        Assert.Equal(new SKColor(255, 255, 0), At(360, 760));

        SKColor At(float x, float y) =>
            picture.GetPixel((int)(x / Screen.Width * picture.Width), (int)((1 - y / Screen.Height) * picture.Height));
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

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    static extern int XMapWindow(nint line, nint window);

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
