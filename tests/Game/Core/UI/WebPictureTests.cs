/*
 * Checks how WebPicture brings downloaded pictures into an Image, with a fake server that makes
 * each picture as wide as its address says, so the width of the shown texture tells which one
 * arrived. The constructor first puts a placeholder one pixel wide on the image. The tests call
 * Show, run frames until the download in PictureCache is over and then look at the sprite.
 */
using SkiaSharp;
using Xunit;

namespace Game.Tests;

public sealed class WebPictureTests : WidgetTest
{
    readonly FakeServer _server = new();
    readonly Sprite _placeholder = new("nobody", new Texture(1, 1), new Rect(0, 0, 1, 1), default, default);
    readonly Image _image;
    readonly WebPicture _picture;

    public WebPictureTests()
    {
        // The address "/20" is a picture 20 pixels wide.
        _server.Answer = static path => new FakeReply(Picture(int.Parse(path[1..])));
        _image = Show("Icon\n  + Image").Need<Image>("Icon");
        _image.Sprite = _placeholder;
        _picture = _image.Object.Add<WebPicture>();
    }

    [Theory]
    [InlineData("20", 20)]
    [InlineData(null, 1)]
    public void A_recycled_row_shows_its_last_address_and_finds_the_earlier_one_cached(string? next, int width)
    {
        _picture.Show(_server.Address + "10");
        _picture.Show(next is null ? "" : _server.Address + next);
        if (next is not null)
            WaitForDownload(next);
        // The older picture is awaited last: coming late, it must replace neither the newer one,
        // 20 wide, nor the placeholder, 1 wide, that an empty address leaves.
        WaitForDownload("10");
        Assert.Equal(width, _image.Sprite!.Texture.Width);

        _picture.Show(_server.Address + "10");
        Assert.Equal(10, _image.Sprite!.Texture.Width);
        Assert.Single(_server.Requests, request => request.StartsWith("/10"));
    }

    [Fact]
    public void What_is_no_picture_leaves_the_placeholder_and_is_fetched_again()
    {
        var answer = _server.Answer;
        _server.Answer = FakeServer.Replying("no picture");
        var failing = PictureCache.Load(_server.Address + "10");
        _picture.Show(_server.Address + "10");
        FramesUntil(() => failing.IsOver);
        Frame();
        Assert.Same(_placeholder, _image.Sprite);

        _server.Answer = answer;
        _picture.Show(_server.Address + "10");
        FramesUntil(() => _image.Sprite!.Texture.Width == 10);
    }

    static byte[] Picture(int width) => SKImage.Create(new SKImageInfo(width, 1)).Encode().ToArray();

    void WaitForDownload(string name)
    {
        // Loading the address again gives a download to watch without a second request, which the
        // count for "/10" confirms.
        var download = PictureCache.Load(_server.Address + name);
        FramesUntil(() => download.IsOver);
        Frame();
    }
}
