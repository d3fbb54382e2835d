using System.Net;
using System.Net.Sockets;
using System.Text;
using Xunit;

namespace Server.Tests;

public class HostTests
{
    [Fact]
    public async Task The_server_leaves_with_the_last_game()
    {
        await using var world = await TestWorld.Start(static options => options with { BelongsToGames = true });
        var end = world.Server.WaitForEnd();
        using var client = world.Client();
        await AssertStays();

        using (var greeting = new StreamReader(await client.Http.GetStreamAsync("alive")))
        {
            Assert.Equal(client.World, await greeting.ReadLineAsync());
            world.Pass(TimeSpan.FromHours(1));
            await AssertStays();
        }
        await PassTimeUntilTheEnd(world);
        Assert.False(File.Exists(Path.Combine(world.Folder, "data", "server.port")));

        async Task AssertStays()
        {
            world.Pass(TimeSpan.FromSeconds(30));
            await client.Send("Title/getServerTime");
            Assert.False(end.IsCompleted);
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData("{ \"port\": 80")]
    [InlineData("""{ "developer": true, "port": 80, "developer": false }""")]
    [InlineData("""{ "port": "many" }""")]
    [InlineData("""{ "secret": null }""")]
    [InlineData("""{ "secret": "" }""")]
    [InlineData("""{ "cryptIV": "AAAA" }""")]
    [InlineData("""{ "port": 70000 }""")]
    [InlineData("""{ "hoursAhead": -1 }""")]
    [InlineData("""{ "leastAppVersion": "2" }""")]
    public async Task Settings_that_are_damaged_or_would_leave_the_world_open_are_refused(string settings)
    {
        var folder = Directory.CreateTempSubdirectory("munyora-").FullName;
        File.WriteAllText(Path.Combine(folder, "server.json"), settings);
        var refusal = await Assert.ThrowsAsync<InvalidDataException>(() =>
            GameServer.Start(GameServerOptions.ForWorld(folder))
        );
        Assert.Contains("server.json", refusal.Message);
        Assert.Contains("remove the file", refusal.Message);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task Settings_that_lack_nothing_keep_the_form_that_somebody_gave_them()
    {
        await using var world = await TestWorld.Start();
        var edited = "\ufeff// Mine\n" + world.Read("data/server.json").Replace("\n}", ",\n}");
        world.Write("data/server.json", edited);
        await world.Restart();
        Assert.Equal(
            edited,
            Encoding.UTF8.GetString(File.ReadAllBytes(Path.Combine(world.Folder, "data/server.json")))
        );
    }

    [Fact]
    public async Task A_world_has_one_server_and_keeps_its_port_and_secrets()
    {
        await using var world = await TestWorld.Start();
        var port = world.Server.Port;
        var settings = world.Read("data/server.json");
        await Assert.ThrowsAsync<IOException>(world.StartAnother);
        await world.Restart();
        Assert.Equal(port, world.Server.Port);
        Assert.Equal(settings, world.Read("data/server.json"));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(
                UnixFileMode.UserRead | UnixFileMode.UserWrite,
                File.GetUnixFileMode(Path.Combine(world.Folder, "data/server.json"))
            );
    }

    [Fact]
    public async Task A_server_waits_for_another_that_gives_the_world_up_at_once()
    {
        var folder = Directory.CreateTempSubdirectory("munyora-").FullName;
        Task<GameServer> start;
        using (new FileStream(Path.Combine(folder, "server.lock"), FileMode.Create, FileAccess.Write, FileShare.None))
            start = GameServer.Start(GameServerOptions.ForWorld(folder));
        await (await start).DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task A_server_whose_port_has_been_taken_meanwhile_listens_on_another()
    {
        await using var world = await TestWorld.Start();
        using var other = new TcpListener(IPAddress.Loopback, port: 0);
        other.Start();
        world.Write("data/server.port", $"{((IPEndPoint)other.LocalEndpoint).Port}");
        await world.Restart();
        using var client = await world.Enter();
    }

    [Fact]
    public async Task Other_hosts_are_turned_away()
    {
        await using var world = await TestWorld.Start();
        using var client = world.Client();
        client.Http.DefaultRequestHeaders.Host = "elsewhere.example";
        using var answer = await client.Http.GetAsync("alive");
        Assert.Equal(HttpStatusCode.BadRequest, answer.StatusCode);
    }

    [Theory]
    [InlineData("Content-Length: none\r\n\r\n")]
    [InlineData("Transfer-Encoding: chunked\r\n\r\nnone\r\n")]
    [InlineData("Transfer-Encoding: chunked\r\n\r\n100000000\r\n")]
    public async Task A_broken_request_is_the_senders_mistake(string end)
    {
        await using var world = await TestWorld.Start();
        using var game = Send(world, end);
        using var answer = new StreamReader(new NetworkStream(game));
        Assert.Equal("HTTP/1.1 400 Bad Request", await answer.ReadLineAsync());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_game_that_leaves_in_the_middle_of_a_command_is_no_error_and_delays_no_end(bool hangsUp)
    {
        var log = new StringWriter();
        await using var world = await TestWorld.Start(options => options with { Log = log });
        using var game = Send(world, "Content-Length: 9\r\nExpect: 100-continue\r\n\r\n");
        game.Receive(new byte[100]);

        if (hangsUp)
            game.Close(timeout: 0);
        await world.Restart().WaitAsync(TimeSpan.FromSeconds(20));

        Assert.DoesNotContain(" error ", log.ToString());
    }

    [Fact]
    public async Task Packages_and_pictures_are_sent_and_nothing_else()
    {
        await using var world = await TestWorld.Start();
        world.Write("packages/abc/Android/Android", "voice_0001_01 00 se_0004\nse_0004 00\n");
        world.Write("packages/abc/Android/se_0004", new string('s', 100_000));
        world.Write("packages/half-made/Android/se_0004", "new");
        world.Write("pictures/faces/1.png", "face");
        await world.Restart();
        using var client = await world.Enter();
        var info = await client.Send("Title/getAssetBundleInfo");
        Assert.Equal("abc", info.Text("ASSETBUNDLE_VERSION"));
        Assert.Equal(["voice_0001_01", "se_0004"], info.List("ASSETBUNDLE_LIST").Select(row => row.Text("NAME")));

        Assert.Equal(100_000, (await client.Http.GetStringAsync("asset/abc/Android/se_0004")).Length);
        Assert.Equal("face", await client.Http.GetStringAsync("pictures/faces/1/small"));
        foreach (
            var path in new[]
            {
                "asset/abc/Android/none",
                "asset/abc",
                "asset/abc/Android/",
                "asset/abc/Android/se_0004/",
                "asset/..%2Fdata%2Fserver.json",
                "pictures/../data/server.port",
            }
        )
            Assert.Equal(HttpStatusCode.NotFound, (await client.Http.GetAsync(path)).StatusCode);

        world.Server.Trouble = new() { CutsDownloads = true, Times = 1 };
        await Assert.ThrowsAsync<HttpRequestException>(() => client.Http.GetStringAsync("asset/abc/Android/se_0004"));
        Assert.Equal(100_000, (await client.Http.GetStringAsync("asset/abc/Android/se_0004")).Length);
    }

    [Fact]
    public async Task Stories_are_sent_as_they_are_written_and_nothing_else()
    {
        await using var world = await TestWorld.Start();
        using var client = world.Client();
        foreach (var path in new[] { "demo/adv//sample/test.txt", "demo/adv/sample/test.txt" })
        {
            using var answer = await client.Http.GetAsync(path);
            Assert.Equal("text/plain; charset=utf-8", answer.Content.Headers.ContentType?.ToString());
            var story = await answer.Content.ReadAsStringAsync();
            Assert.Contains("\n---Setup\n", story);
            Assert.Contains($"src=http://127.0.0.1:{world.Server.Port}/pictures/", story);
        }
        foreach (var path in new[] { "", "sample", "README.md", "..%2Fscripts%2Fbase.txt", "/..%2F/scripts/base.txt" })
            Assert.Equal(HttpStatusCode.NotFound, (await client.Http.GetAsync("demo/adv/" + path)).StatusCode);
    }

    /// <summary>Begins a command by hand.</summary>
    static Socket Send(TestWorld world, string end)
    {
        var game = new Socket(SocketType.Stream, ProtocolType.Tcp);
        game.Connect(IPAddress.Loopback, world.Server.Port);
        game.Send(Encoding.ASCII.GetBytes($"POST /app/i.php HTTP/1.1\r\nHost: localhost\r\n{end}"));
        return game;
    }

    /// <summary>The server hears of a closed connection some time later, so the clock goes on until it has.</summary>
    static async Task PassTimeUntilTheEnd(TestWorld world)
    {
        var end = world.Server.WaitForEnd().WaitAsync(TimeSpan.FromMinutes(1));
        while (await Task.WhenAny(end, Task.Delay(1)) != end)
            world.Pass(TimeSpan.FromMinutes(1));
        await end;
    }
}
