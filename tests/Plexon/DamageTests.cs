using System.Text;
using Server.Tests;
using Xunit;

namespace Plexon.Tests;

/// <summary>The files that lead to the player's account, damaged between two starts.</summary>
public sealed class DamageTests : IAsyncLifetime
{
    const string First = "platform.json";
    const string Copy = "platform.copy.json";

    static readonly Dictionary<string, Action<string>> Damages = new()
    {
        ["cut"] = static path => File.WriteAllBytes(path, File.ReadAllBytes(path)[..200]),
        ["emptied"] = static path => File.WriteAllBytes(path, []),
        ["a bit of the user key changed"] = static path => Flip(path, "\"userKey\": \""),
        ["a bit of the sum changed"] = static path => Flip(path, "// sum "),
        ["gone"] = File.Delete,
        ["a folder in its place"] = static path =>
        {
            File.Delete(path);
            Directory.CreateDirectory(path);
        },
    };

    TestWorld _world = null!;
    GameClient _server = null!;
    string _user = null!;
    int _opalsBefore;

    public static TheoryData<string> DamageNames => [.. Damages.Keys];

    /// <summary>A guest has paid for an order that the server doesn't know of yet.</summary>
    public async ValueTask InitializeAsync()
    {
        _world = await TestWorld.Start();
        _world.StartSdk();
        var auth = _world.SignIn();
        _user = auth.getUserKey()!;
        _server = await _world.EnterServer(auth);
        _opalsBefore = await _server.Opals();
        await PayUnreported();
    }

    public async ValueTask DisposeAsync()
    {
        _server.Dispose();
        await _world.DisposeAsync();
    }

    [Theory]
    [MemberData(nameof(DamageNames))]
    public async Task The_player_and_the_paid_order_outlive_damage_to_either_file(string damage)
    {
        Damages[damage](PathOf(First));
        await StartAndFind(_user, orders: 1);

        await PayUnreported();
        Damages[damage](PathOf(Copy));
        await StartAndFind(_user, orders: 2);

        Damages[damage](PathOf(First));
        await StartAndFind(_user, orders: 2);
        Assert.All(_world.Player.Questions, static question => Assert.Contains($"{Shopping.Price}円", question));
    }

    [Theory]
    [MemberData(nameof(DamageNames))]
    public async Task With_both_files_damaged_the_player_comes_back_by_what_the_game_remembers(string damage)
    {
        _world.Player.LastUser = _user;
        Damages[damage](PathOf(First));
        Damages[damage](PathOf(Copy));

        await StartAndFind(_user, orders: 0);
    }

    [Fact]
    public async Task Nobody_becomes_a_new_player_unasked()
    {
        var backup = File.ReadAllBytes(PathOf(First));
        File.WriteAllText(PathOf(First), "");
        File.WriteAllText(PathOf(Copy), "");
        _world.Player.Answers = _ =>
        {
            File.WriteAllBytes(PathOf(First), backup);
            return false;
        };
        await StartAndFind(_user, orders: 1);

        File.WriteAllText(PathOf(First), "first");
        File.WriteAllText(PathOf(Copy), "copy");
        _world.Player.Answers = static _ => true;
        _world.StartGame();
        _world.StartSdk();
        Assert.Contains("platform.json", _world.Player.Questions[^1]);
        Assert.NotEqual(_user, _world.SignIn().getUserKey());
        Assert.Equal("first", File.ReadAllText(PathOf(First) + ".damaged1"));
    }

    [Fact]
    public async Task A_crash_between_the_two_files_leaves_the_newer_state()
    {
        var old = File.ReadAllBytes(PathOf(Copy));
        await PayUnreported();
        File.WriteAllBytes(PathOf(Copy), old);

        await StartAndFind(_user, orders: 2);
    }

    [Fact]
    public async Task A_file_of_an_earlier_build_has_no_sum_and_no_copy()
    {
        var text = File.ReadAllText(PathOf(First));
        File.WriteAllText(PathOf(First), text[..text.IndexOf("// sum")]);
        File.Delete(PathOf(Copy));

        await StartAndFind(_user, orders: 1);
        Assert.Empty(_world.Troubles);
    }

    /// <summary>Starts twice, since what was paid counts only once.</summary>
    async Task StartAndFind(string user, int orders)
    {
        for (var start = 0; start < 2; start++)
        {
            _world.StartGame();
            _world.StartSdk();
            Assert.Equal(user, AuthManager.getInstance()!.getUserKey());
            Assert.Equal(_opalsBefore + orders * Shopping.Amount, await _server.Opals());
        }
    }

    async Task PayUnreported()
    {
        var order = await _server.NewOrder();
        _world.Server.Trouble = new() { Refusal = new(new(203), "メンテナンス中です") };
        Assert.NotNull(_world.Try(answer => Shopping.Buy(order, answer)));
        _world.Server.Trouble = null;
    }

    string PathOf(string file) => Path.Combine(_world.PlayerFolder, file);

    /// <summary>Changes a bit of the letter behind a text.</summary>
    static void Flip(string path, string text)
    {
        var bytes = File.ReadAllBytes(path);
        var place = bytes.AsSpan().IndexOf(Encoding.UTF8.GetBytes(text));
        if (place >= 0)
            bytes[place + text.Length] ^= 1;
        File.WriteAllBytes(path, bytes);
    }
}
