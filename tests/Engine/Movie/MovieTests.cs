using System.Text;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class MovieTests : FrameTest
{
    [Fact]
    public void A_movie_tells_its_length_and_keeps_real_time()
    {
        Write("film.mp4", PackageWriter.Write([new("info", Encoding.UTF8.GetBytes("10 20 8 8\n")), .. Pictures(20)]));
        var player = new SceneObject("Screen").Add<MoviePlayer>();
        player.Load("film.mp4");
        player.Play();
        Time.Scale = 0;
        FramesUntil(() => player.Length > 0);
        Assert.Equal(2000, player.Length);
        player.Seek(500);
        Frames(60);
        Assert.Equal(1500, player.Position, 1.0);
        player.Stop();
        Frames(60);
        Assert.Equal(1500, player.Position, 1.0);
    }

    [Theory]
    [InlineData("missing.mp4")]
    [InlineData("damaged.mp4")]
    [InlineData("empty.mp4")]
    public void A_movie_that_cant_be_read_says_so_and_never_gets_a_length(string file)
    {
        Write("damaged.mp4", "no package");
        Write("empty.mp4", PackageWriter.Write([new("info", Encoding.UTF8.GetBytes("0 0 0 0\n"))]));
        var player = new SceneObject("Screen").Add<MoviePlayer>();
        player.Load(file);
        player.Play();
        Frames(10);
        Assert.Single(FreshStart.LoggedErrors);
        Assert.Equal((0, 0), (player.Length, player.Position));
    }

    [Fact]
    public void A_silent_movie_does_not_take_over_the_sound_of_the_last_one()
    {
        var picture = Pictures(20);
        var info = Encoding.UTF8.GetBytes("10 20 8 8\n");
        Write("loud.mp4", PackageWriter.Write([new("info", info), new("sound.ogg", SoundTests.Wave(2)), .. picture]));
        Write("silent.mp4", PackageWriter.Write([new("info", info), .. picture]));
        var player = new SceneObject("Screen").Add<MoviePlayer>();
        player.Load("loud.mp4");
        player.Play();
        FramesUntil(() => player.Get<SoundPlayer>() is { IsPlaying: true });
        player.Load("silent.mp4");
        player.Play();
        FramesUntil(() => player.Length > 0);
        Assert.False(player.Get<SoundPlayer>()!.IsPlaying);
    }

    static IEnumerable<KeyValuePair<string, byte[]>> Pictures(int count)
    {
        using var bitmap = new SKBitmap(8, 8);
        using var data = bitmap.Encode(SKEncodedImageFormat.Jpeg, 80);
        for (var i = 0; i < count; i++)
            yield return new($"{i:0000}.jpg", data.ToArray());
    }
}
