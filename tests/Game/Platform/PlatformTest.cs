using Plexon;
using Server;
using Xunit;

namespace Game.Tests.Platform;

/// <summary>The hub with its managers as the app has them, the platform, and a game server of their own; no window.</summary>
public abstract class PlatformTest : FrameTest, IAsyncLifetime
{
    readonly string _world = Directory.CreateTempSubdirectory("munyora-").FullName;
    readonly List<string> _pages = [];
    GameServer? _server;

    /// <summary>The addresses that the browser was asked for.</summary>
    protected IReadOnlyList<string> Pages => _pages;

    protected string PlayerFolder => Path.Combine(_world, "player");

    public async ValueTask InitializeAsync()
    {
        _server = await GameServer.Start(GameServerOptions.ForWorld(_world));
        SharedSettings.Open(_world);
        var content = Path.Combine(GameServerOptions.ForWorld(_world).MasterFolder, "..");
        PlatformHost.Settings = new()
        {
            WorldFolder = _world,
            PlayerFolder = PlayerFolder,
            ContentFolder = content,
        };
        OutsideLinks.Opener = address =>
        {
            _pages.Add(address.AbsoluteUri);
            return true;
        };
        Preferences.Open(null);
        Runtime.Start(new FolderSource(Path.Combine(content, "templates")), typeof(Common).Assembly);
        Common.OnRuntimeInit();
        FramesUntil(static () => Common.Inst is { Initialized: true });
    }

    public async ValueTask DisposeAsync()
    {
        Runtime.End();
        PlatformHost.Settings = null;
        await _server!.DisposeAsync();
        Directory.Delete(_world, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected void StartSdk()
    {
        bool? success = null;
        PlexonInitializer.CreateInitializer().Initialize((started, _) => success = started);
        FramesUntil(() => success is not null);
        Assert.True(success);
    }

    protected void SignIn(DorvAuthApi.LoginType type = DorvAuthApi.LoginType.GUEST_LOGIN)
    {
        StartSdk();
        bool? success = null;
        DorvAuthApi.CreateApi().Login(type, (isSignedIn, _) => success = isSignedIn);
        FramesUntil(() => success is not null && !NetManager.Inst.IsLoading);
        Assert.True(success);
    }

    /// <summary>Does what the title screen does after sign-in, so that the server takes the game's other commands.</summary>
    protected static void EnterServer()
    {
        var title = NetManager.Inst.Title;
        title.GetAssetBundleInfo(static result =>
            Common.Inst.AppData.AssetBundleVersion = result.GetValue("ASSETBUNDLE_VERSION", "")
        );
        title.CreateAccount(static _ => { });
        title.GetMasterData();
        FramesUntil(static () => !NetManager.Inst.IsLoading);
    }

    /// <summary>Has the platform say something; each notice is a kind and a title.</summary>
    protected void Announce(bool allowsEverybody, params (string Kind, string Title)[] notices) =>
        File.WriteAllText(
            Path.Combine(_world, "notices.json"),
            System.Text.Json.JsonSerializer.Serialize(
                new
                {
                    allowList = allowsEverybody ? new[] { "*" } : [],
                    store = "https://store.example/",
                    notices = notices.Select(
                        (notice, i) =>
                            new
                            {
                                id = i + 1,
                                shown = true,
                                kind = notice.Kind,
                                title = notice.Title,
                                content = "",
                                link = $"https://news.example/{notice.Title}",
                            }
                    ),
                }
            )
        );

    /// <summary>The title of the frontmost dialog, or its text if it has none.</summary>
    protected static string? Shown => Dialogs.LastOrDefault() is { } dialog ? Read(dialog) : null;

    static List<BaseDialog> Dialogs =>
        [.. Scenes.Loaded.SelectMany(static s => s.Roots).Select(static r => r.Get<BaseDialog>()).OfType<BaseDialog>()];

    /// <summary>Taps a button of the frontmost dialog, once that has opened.</summary>
    protected static void Tap(string button)
    {
        var shown = Dialogs[^1].Object.Find(button);
        Assert.True(shown is { IsShown: true }, $"{button} isn't there to be tapped.");
        shown!.Get<Button>()!.Clicked.Call();
    }

    /// <summary>The lines that the platform has written into one of the player's files.</summary>
    protected string[] ReadLog(string name)
    {
        DorvKpiCollectApi.CreateApi().FlushEventData();
        using var file = new FileStream(
            Path.Combine(PlayerFolder, name),
            FileMode.Open,
            FileAccess.Read,
            FileShare.ReadWrite
        );
        // Each line begins with the date and the time.
        return
        [
            .. new StreamReader(file)
                .ReadToEnd()
                .TrimEnd()
                .Split('\n')
                .Select(static l => l["yyyy-MM-dd HH:mm:ss ".Length..]),
        ];
    }

    static string Read(BaseDialog dialog) =>
        dialog.Object.Find("TitlePlate") is { IsShown: true } plate
            ? plate.GetInChildren<Label>()!.Text
            : dialog.Object.Find("Content")!.Get<Label>()!.Text;
}
