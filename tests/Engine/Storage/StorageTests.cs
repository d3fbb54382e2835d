using System.Diagnostics;
using Files;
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

    [Fact]
    public void Without_a_world_of_its_own_the_game_follows_the_desktop()
    {
        Environment.SetEnvironmentVariable("XDG_DATA_HOME", Path.Combine(_world, "data"));
        Environment.SetEnvironmentVariable("XDG_CACHE_HOME", Path.Combine(_world, "cache"));
        Folders.Open("game");
        Assert.Equal(Path.Combine(_world, "data/game"), Folders.Data);
        Assert.StartsWith(Path.Combine(_world, "cache/game/"), Folders.Cache);
        Assert.True(Directory.Exists(Folders.Player) && Directory.Exists(Folders.Cache));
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

    [Fact]
    public void What_another_program_has_open_for_a_moment_is_tried_again()
    {
        var refusals = new Queue<Exception>([new IOException(), new UnauthorizedAccessException()]);
        Retry.WhileInUse(() =>
        {
            if (refusals.TryDequeue(out var refusal))
                throw refusal;
        });
        Assert.Empty(refusals);
    }

    [Fact]
    public void A_save_that_fails_says_so_and_leaves_no_half_done_file()
    {
        Folders.Open("game", _world);
        // A folder's place can't be taken.
        Directory.CreateDirectory(File);
        Assert.ThrowsAny<Exception>(Preferences.Save);
        Assert.Equal([File], Directory.GetFileSystemEntries(Folders.Player));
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
            // Moves the kill to another moment of a save; the result must be the same at each.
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
        Environment.SetEnvironmentVariable("XDG_DATA_HOME", null);
        Environment.SetEnvironmentVariable("XDG_CACHE_HOME", null);
        Preferences.Open(null);
        Directory.Delete(_world, recursive: true);
    }
}
