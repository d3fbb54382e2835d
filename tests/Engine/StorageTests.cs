using System.Diagnostics;
using Xunit;

namespace Engine.Tests;

public sealed class StorageTests : IDisposable
{
    readonly string _world = Directory.CreateTempSubdirectory("world").FullName;

    string File => Path.Combine(_world, "players/first/preferences.json");

    [Fact]
    public void Each_player_of_a_world_has_preferences_that_last()
    {
        Folders.Open("game", _world);
        Preferences.Set("name", "むにょ \"ら\"");
        Preferences.Save();
        Preferences.Set("forgotten", "yes");
        Folders.Open("game", _world, "two");
        Assert.Empty(Preferences.Keys);
        Folders.Open("game", _world);
        Assert.Equal("むにょ \"ら\"", Preferences.Get("name"));
        Assert.Equal(["name"], Preferences.Keys);
        Assert.Throws<ArgumentException>(() => Folders.Open("game", _world, "../two"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"name\": \"mu")]
    [InlineData("null")]
    [InlineData("[1]")]
    public void A_damaged_file_is_put_aside_and_replaced(string content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(File)!);
        System.IO.File.WriteAllText(File, content);
        Folders.Open("game", _world);
        Assert.Empty(Preferences.Keys);
        Preferences.Set("name", "a");
        Preferences.Save();
        Folders.Open("game", _world);
        Assert.Equal("a", Preferences.Get("name"));
        Assert.Equal(content, System.IO.File.ReadAllText(File + ".damaged"));
    }

    /// <summary>Another process counts up as fast as it can and tells each number that it has saved.</summary>
    [Fact]
    public void A_kill_loses_nothing_that_was_saved()
    {
        for (var i = 0; i < 5; i++)
        {
            using var writer = Process.Start(
                new ProcessStartInfo(Environment.ProcessPath!, [CountingProcess.Option, _world])
                {
                    RedirectStandardOutput = true,
                }
            )!;
            var confirmed = writer.StandardOutput.ReadLine();
            Thread.Sleep(i * 3);
            writer.Kill();
            while (writer.StandardOutput.ReadLine() is { Length: > 0 } line && line.EndsWith('.'))
                confirmed = line;
            writer.WaitForExit();
            Folders.Open("game", _world);
            Assert.True(int.Parse(Preferences.Get("count")!) >= int.Parse(confirmed!.TrimEnd('.')));
        }
    }

    public void Dispose()
    {
        Preferences.Open(null);
        Directory.Delete(_world, recursive: true);
    }
}
