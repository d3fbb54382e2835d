using SkiaSharp;
using Xunit;

namespace Game.Tests;

public sealed class ImageDisplayDialogTests
{
    [Fact]
    public void A_picture_from_an_address_shows_in_its_own_size_and_a_bad_one_leaves_the_frame_empty()
    {
        using var game = TestGame.Start();
        game.GoHome();
        var server = new FakeServer();
        ImageDisplayDialog.Show(server.Address);
        FramesUntil(static () => Scenes.Get<ImageDisplayDialog>() is not null);
        var dialog = Scenes.Get<ImageDisplayDialog>()!;
        Fetch("no picture"u8.ToArray());
        TestGame.Pass(1);
        Assert.Null(dialog.Banner.Sprite);
        Fetch(SKImage.Create(new SKImageInfo(30, 2000)).Encode().ToArray());
        Assert.Equal(new(30, 2000), dialog.Banner.Place.Size);

        void Fetch(byte[] reply)
        {
            server.Answer = FakeServer.Replying(reply);
            var fetching = dialog.Start(dialog.Initialize(server.Address));
            FramesUntil(() => fetching.HasEnded);
        }
    }
}
