/*
 * Checks that the button to a developer scene works with the developer setting on, and that
 * without it the button's object is gone and a tap opens nothing.
 */
using Xunit;

namespace Game.Tests;

public sealed class DeveloperButtonTests : WidgetTest
{
    [Theory]
    [InlineData("true", true)]
    [InlineData("false", false)]
    public void Only_developers_have_a_way_to_their_scenes(string setting, bool expected)
    {
        var folder = Directory.CreateTempSubdirectory("munyora-");
        File.WriteAllText(Path.Combine(folder.FullName, "server.json"), $$"""{"developer": {{setting}}}""");
        SharedSettings.Open(folder.FullName);
        folder.Delete(recursive: true);
        var canvas = Show("Way size=100,100\n  + Image\n  + Button\n  + DeveloperButton scene=Gallery");
        // The scene's template has to exist before the tap that loads it.
        Write("Scenes/Gallery.tmpl", "Gallery");
        Tap(new(360, 640));
        Frames(3);
        Assert.Equal(expected, Scenes.Find("Gallery") is not null);
        if (!expected)
            Assert.Empty(canvas.Children);
    }
}
