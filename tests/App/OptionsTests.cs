using Server;
using Server.Tests;
using Xunit;

namespace App.Tests;

/// <summary>The real program, started in an empty folder that is also its user's home.</summary>
public sealed class OptionsTests : IDisposable
{
    readonly string _home = Directory.CreateTempSubdirectory("munyora-").FullName;

    public void Dispose() => Directory.Delete(_home, recursive: true);

    [Theory]
    [InlineData("--help", 0, "むにょらくるりん")]
    [InlineData("--date world", 2, "no option --date")]
    [InlineData("world", 2, "no option world")]
    [InlineData("--server --data", 2, "--data wants DIR")]
    [InlineData("--data --scene Gallery", 2, "--data wants DIR")]
    [InlineData("--data one --data two", 2, "twice")]
    [InlineData("--as nobody", 2, "only beginner, newcomer, regular, saver, veteran")]
    [InlineData("--as veteran --player two", 2, "only one of them")]
    [InlineData("--after 0,5", 2, "no number")]
    [InlineData("--shot nowhere/shot.png", 2, "nowhere")]
    public async Task Help_and_mistakes_start_nothing(string arguments, int exitCode, string answer)
    {
        var (code, output) = await Run(arguments);

        Assert.Equal(exitCode, code);
        Assert.Contains(answer, output);
        Assert.Empty(Directory.GetFileSystemEntries(_home));
    }

    [Theory]
    [InlineData("--as veteran", "only in a developer's world")]
    [InlineData("--scene Nowhere", "no scene \"Nowhere\"")]
    [InlineData("--tap Nothing --after 0", "no \"Nothing\" to tap")]
    public async Task A_preview_of_something_that_is_not_there_fails(string arguments, string answer)
    {
        await using var server = await GameServer.Start(GameServerOptions.ForWorld(Path.Combine(_home, "world")));

        var (code, output) = await Run($"--data world {arguments}");

        Assert.Equal(1, code);
        Assert.Contains(answer, output);
    }

    [Fact]
    public async Task A_developer_begins_as_a_prepared_player()
    {
        var world = Directory.CreateDirectory(Path.Combine(_home, "world")).FullName;
        var settings = Path.Combine(world, "server.json");
        File.WriteAllText(settings, """{ "developer": true }""");
        await using var server = await GameServer.Start(GameServerOptions.ForWorld(world));
        using var other = new GameClient(world, "other", () => DateTime.Now);
        // The byte order mark of some editors, and a remark: server, program, game and platform read the file.
        File.WriteAllText(settings, $"\ufeff// For trying things\n{File.ReadAllText(settings)}");

        var (code, output) = await Run("--data world --as veteran --scene HomeMain --after 0 --shot home.png");

        Assert.True(code == 0, output);
        var account = await other.Send("Title/createAccount", ("PROVIDER_ID", 1), ("OS_INFORMATION", "test"));
        var players = account.List("FRIEND_LIST").Where(row => !$"{row.GetProperty("MID")}".StartsWith("friend-"));
        Assert.Equal(100, Assert.Single(players).GetProperty("USER_LV").GetInt32());
    }

    Task<(int Code, string Output)> Run(string arguments) =>
        RealTime.Run(
            new(Path.Combine(AppContext.BaseDirectory, "munyora"), arguments)
            {
                WorkingDirectory = _home,
                Environment =
                {
                    ["HOME"] = _home,
                    ["XDG_DATA_HOME"] = null,
                    ["XDG_CACHE_HOME"] = null,
                    ["LC_ALL"] = "en_US.ISO-8859-1",
                },
            }
        );
}
