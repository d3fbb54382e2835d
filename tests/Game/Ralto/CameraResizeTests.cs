using Xunit;

namespace Game.Tests;

public sealed class CameraResizeTests : FrameTest
{
    [Theory]
    [InlineData(1080, 1920, 720, 1280, 0, 0, 1, 1)]
    [InlineData(720, 1440, 720, 1440, 0, 0.0556f, 1, 0.8889f)]
    [InlineData(1440, 1280, 1440, 1280, 0.25f, 0, 0.5f, 1)]
    [InlineData(200, 200, 1280, 1280, 0.2188f, 0, 0.5625f, 1)]
    public void A_picture_shows_the_whole_reference_screen_in_its_middle(
        int width,
        int height,
        int finalWidth,
        int finalHeight,
        float x,
        float y,
        float shareX,
        float shareY
    )
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Target = new Texture(width, height);
        camera.Object.Add<CameraResizeController>();
        Frames(2);
        Assert.Equal((finalWidth, finalHeight), (camera.Target.Width, camera.Target.Height));
        var view = camera.Viewport;
        Assert.Equal([x, y, shareX, shareY], new[] { view.X, view.Y, view.Width, view.Height }.Select(Rounded));

        static float Rounded(float value) => MathF.Round(value, 4);
    }

    [Fact]
    public void A_part_of_the_reference_screen_keeps_its_place_and_the_window_its_size()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Object.Add(new CameraResizeController { TargetViewportRect = new Rect(0, 640, 360, 640) });
        Frames(1);
        Assert.Null(camera.Target);
        Assert.Equal(new Rect(0, 0.5f, 0.5f, 0.5f), camera.Viewport);
    }
}
