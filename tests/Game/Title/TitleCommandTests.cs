using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Server;
using Xunit;
using Environment = Lumo.App.Environment;

namespace Game.Tests;

/// <summary>The title's commands against the game's own server.</summary>
public sealed class TitleCommandTests : FrameTest, IAsyncLifetime
{
    readonly string _folder = Directory.CreateTempSubdirectory("munyora-").FullName;
    GameServer _server = null!;

    public async ValueTask InitializeAsync()
    {
        _server = await GameServer.Start(GameServerOptions.ForWorld(_folder) with { Clock = FreshStart.Clock });
        SharedSettings.Open(_folder);
        Environment.SetRootURL($"http://127.0.0.1:{_server.Port}/app/");
    }

    public async ValueTask DisposeAsync()
    {
        await _server.DisposeAsync();
        Directory.Delete(_folder, recursive: true);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_player_gets_an_account_and_the_master_data(bool isEnciphered)
    {
        var host = new FakeHost { AccessToken = SignToken("player") };
        var net = new SceneObject("NetManager").Add<NetManager>();
        (net.Host, net.IsUseEncrypt) = (host, isEnciphered);
        var firstKeys = host.Data.CryptKeys;

        Send(net, net.Title.GetStartCode());
        Assert.Equal(isEnciphered, firstKeys != host.Data.CryptKeys);
        Send(net, net.Title.GetServerTime());
        Assert.Equal(FreshStart.UsualDate, host.Data.ServerTime);

        (bool, bool)? account = null;
        Send(net, net.Title.CheckAccount((isUser, isInvalid) => account = (isUser, isInvalid)));
        Assert.Equal((false, false), account);
        Send(net, net.Title.CreateAccount(static _ => { }));
        Assert.NotEqual(0, host.Data.User.UserID);
        Assert.NotEmpty(host.Data.FriendDataList);

        Send(net, net.Title.GetMasterData());
        Assert.NotEmpty(host.Data.AllCharacterBaseDataList);
        Assert.NotEmpty(host.Data.CharacterStateModesMatrixDataList);
        Assert.NotEmpty(host.Data.TipsDataList);
        Assert.NotEqual(0, host.SavedMasterVersion);
        Assert.Empty(host.Errors);
        net.Object.Destroy();
    }

    static void Send(NetManager net, int id)
    {
        FramesUntil(() => !net.IsLoading || net.Host.IsErrorOpen);
        Assert.Equal(ResultCode.SUCCESS, net.PopResultCode(id));
    }

    /// <summary>Signs in the way the platform does.</summary>
    string SignToken(string mid)
    {
        var settings = JsonElement.Parse(File.ReadAllBytes(Path.Combine(_folder, "server.json")));
        var expiry = ((long)(Time.Date.AddHours(6) - DateTime.UnixEpoch).TotalSeconds).ToString(
            CultureInfo.InvariantCulture
        );
        var message = Encoding.UTF8.GetBytes($"token\n{mid}\n{expiry}");
        var signature = HMACSHA256.HashData(settings.GetProperty("secret").GetBytesFromBase64(), message);
        return $"{expiry}.{Convert.ToHexStringLower(signature)}";
    }
}
