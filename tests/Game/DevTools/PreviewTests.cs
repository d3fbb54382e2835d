/*
 * Checks the preview that takes a picture of a scene, once by running the built program against a
 * server in a temporary folder and once by asking directly which of several equal names would be
 * tapped. The first test reads the program's log before it looks at the picture, and is skipped on
 * machines without a display.
 */
using App;
using Server;
using SkiaSharp;
using Xunit;

namespace Game.Tests;

public sealed class PreviewTests : FrameTest
{
    /// <summary>The real program in its window, which leaves no other trace than the picture.</summary>
    [Fact]
    public async Task A_developer_gets_a_picture_of_any_scene_after_some_taps()
    {
        var world = Directory.CreateTempSubdirectory("munyora-").FullName;
        var picture = Path.Combine(world, "shot.png");
        await using (await GameServer.Start(GameServerOptions.ForWorld(world)))
        {
            var program = Path.Combine(AppContext.BaseDirectory, "munyora");
            string[] options = ["--data", world, "--scene", "HomeMain", "--tap", "ButtonCenter", "--shot", picture];
            var (_, log) = await RealTime.Run(new(program, options));
            // This comes before the other checks, which would fail without a display.
            Assert.SkipWhen(log.Contains("there is no display, and"), "This machine has no virtual screen.");
            Assert.Contains("scene HomeMain", log);
            // The spaces make these match whole words, not parts of longer ones.
            Assert.DoesNotContain(" error ", log);
            Assert.DoesNotContain(" exception ", log);
        }
        using var seen = SKBitmap.Decode(picture);
        // An empty or plain picture has few colors; more than 100 show that a scene was drawn.
        Assert.True(seen.Pixels.Distinct().Count() > 100);
        Directory.Delete(world, recursive: true);
    }

    [Fact]
    public void Of_several_things_with_one_name_the_last_that_shows_is_tapped()
    {
        var buttons = Enumerable
            .Range(1, 3)
            .Select(i => new SceneObject("Ok", new SceneObject($"Dialog{i}")))
            .ToArray();
        // With the third button hidden, the second is the last that shows.
        buttons[2].Hide();
        Assert.Same(buttons[1], Preview.Frontmost("Ok"));
    }
}
