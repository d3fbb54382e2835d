using System.Text;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class MovieTests : EngineTest
{
    [Fact]
    public void A_movie_tells_its_length_and_keeps_real_time()
    {
        Write("film.mp4", PackageWriter.Write([new("info", Encoding.UTF8.GetBytes("10 20 8 8\n")), .. Pictures(20)]));
        var player = new SceneObject("Screen").Add<MoviePlayer>();
        player.Load("film.mp4");
        player.Play();
        Time.Scale = 0;
        WaitFor(() => player.Length > 0);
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
        var complaints = 0;
        Log.Written += Count;
        var player = new SceneObject("Screen").Add<MoviePlayer>();
        player.Load(file);
        player.Play();
        WaitFor(() => complaints > 0);
        Log.Written -= Count;
        Frames(10);
        Assert.Equal((0, 0), (player.Length, player.Position));

        void Count(LogKind kind, string text, string stack) => complaints++;
    }

    static void WaitFor(Func<bool> condition)
    {
        for (var tries = 0; !condition(); tries++)
        {
            Assert.True(tries < 1000, "it never happened");
            Thread.Sleep(5);
            Frame();
        }
    }

    static IEnumerable<KeyValuePair<string, byte[]>> Pictures(int count)
    {
        using var bitmap = new SKBitmap(8, 8);
        using var data = bitmap.Encode(SKEncodedImageFormat.Jpeg, 80);
        for (var i = 0; i < count; i++)
            yield return new($"{i:0000}.jpg", data.ToArray());
    }
}
