using System.Net;
using System.Net.Sockets;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using App;
using Microsoft.Extensions.Time.Testing;
using Server;
using Server.Master;

namespace Game.Tests;

/// <summary>
/// The whole game as its player has it, but for the window: the real content, a game server of its own, the platform of
/// this machine, and a finger that finds things by their names. A logged error or a flaw on the screen fails the test.
/// </summary>
public sealed class TestGame : IDisposable
{
    // Neither a game nor a server writes into these, so all tests share them.
    static readonly ContentSource Content = new();

    readonly List<string> _pages = [];
    readonly TimeProvider _worldClock;

    /// <summary>Keeps the port of a stopped server from the tests in other processes.</summary>
    Socket? _portKeeper;
    ScreenWatch? _watch;

    TestGame(TimeProvider worldClock)
    {
        _worldClock = worldClock;
        // A test class whose constructor throws is never disposed of; its server and window must not outlive it.
        FreshStart.TestFinished += Release;
    }

    /// <summary>What the server plays by: prices, rewards, goals. They change, so a test asks for them.</summary>
    internal static MasterData Tables { get; } = MasterData.Read(GameServerOptions.ForWorld("").MasterFolder);

    /// <summary>The folder that holds everything of this game.</summary>
    public string World { get; } = Directory.CreateTempSubdirectory("munyora-").FullName;

    /// <summary>The game's own server, or none while it is stopped.</summary>
    public GameServer? Server { get; private set; }

    /// <summary>The last connection to a battle.</summary>
    public DirectLine? Line { get; private set; }

    /// <summary>The addresses that the browser was asked for.</summary>
    public IReadOnlyList<string> Pages => _pages;

    /// <summary>The scenes that have come since the start.</summary>
    public List<string> Visited { get; } = [];

    /// <summary>What the server has stored of the player who is signed in.</summary>
    public global::Server.Features.PlayerRecord Stored
    {
        get
        {
            var mid = NetManager.Inst.Host.MID;
            return Task.Run(() => Server!.ReadPlayer(mid)).Result
                ?? throw new InvalidOperationException("Nobody is signed in.");
        }
    }

    /// <summary>Starts the game in a world of its own, where a guest has been home once.</summary>
    /// <param name="player">The file of content/master/players that the guest is made into; none: a beginner past the tutorial.</param>
    /// <param name="date">When the test begins; none: <see cref="FreshStart.UsualDate"/>.</param>
    /// <param name="fresh">Nobody has played there yet, not even the guest.</param>
    /// <param name="enciphered">Whether commands travel enciphered.</param>
    /// <param name="scene">The scene to begin with.</param>
    /// <param name="developer">Whether the world is a developer's.</param>
    public static TestGame Start(
        string? player = null,
        DateTime? date = null,
        bool fresh = false,
        bool enciphered = false,
        string scene = "AppLaunch",
        bool developer = false
    )
    {
        if (fresh && player is not null)
            throw new ArgumentException("A fresh world has no player.", nameof(player));
        var beginning = date ?? FreshStart.UsualDate;
        var game = new TestGame(FreshStart.Clock);
        if (!fresh)
            KnownWorld.CopyTo(game.World, beginning);
        FreshStart.SetDate(beginning);
        if (developer)
            game.SwitchOn("developer");
        game.StartServer();
        if (player is not null)
            Task.Run(() => game.Server!.PreparePlayer(player, KnownWorld.Guest)).Wait();
        if (enciphered)
            game.SwitchOn("enciphered");
        game._watch = new ScreenWatch();
        game.Open(scene, seesOpening: fresh);
        return game;
    }

    /// <summary>
    /// Starts the game and goes home as a player who stands at a step of the tutorial, which then takes the lead.
    /// </summary>
    public static TestGame StartTutorial(int step, int level = 1)
    {
        var game = Start();
        game.Prepare(new() { TutorialStep = step, Level = level });
        game.WaitFor("Button_ui_title_start").Tap();
        game.WaitForScene(AppDefine.SceneName.Home);
        return game;
    }

    /// <summary>The world's clock stands still, so that nothing in it lies later than a test's beginning.</summary>
    internal static TestGame StartKnownWorld(DateTime date)
    {
        FreshStart.SetDate(date);
        var game = new TestGame(new FakeTimeProvider(FreshStart.Clock.GetUtcNow()));
        KnownWorld.GivePackages(game.World);
        game.StartServer();
        game.Open("AppLaunch", seesOpening: false, KnownWorld.Guest);
        return game;
    }

    /// <summary>Closes the game, wherever it is, and starts it again. The server stays.</summary>
    /// <param name="seesOpening">Whether the opening movie plays; otherwise it is skipped.</param>
    public void Restart(bool seesOpening = false) => Open("AppLaunch", seesOpening);

    public void StartServer()
    {
        _portKeeper?.Dispose();
        var options = GameServerOptions.ForWorld(World) with
        {
            Tables = Tables,
            Clock = _worldClock,
            Seed = FreshStart.Seed,
            Log = new ServerErrors(),
        };
        Server = Task.Run(() => GameServer.Start(options)).Result;
    }

    public void StopServer()
    {
        if (Server is not { } server)
            return;
        Server = null;
        Task.Run(async () => await server.DisposeAsync()).Wait();
        _portKeeper = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        _portKeeper.Bind(new IPEndPoint(IPAddress.Loopback, server.Port));
    }

    /// <summary>Ends the server as a kill does: without a last word, and without what it would still have written.</summary>
    public void KillServer()
    {
        var files = PhotographPlayers();
        StopServer();
        Array.ForEach(Directory.GetFiles(World, "players.*"), File.Delete);
        foreach (var (file, bytes) in files)
            File.WriteAllBytes(file, bytes);
    }

    /// <summary>
    /// The players' files as they stand at one moment. The server may be merging its journal, so that they only belong
    /// together if nothing has changed while they were read.
    /// </summary>
    Dictionary<string, byte[]> PhotographPlayers()
    {
        for (Dictionary<string, byte[]> last = []; ; )
        {
            try
            {
                var files = Directory.GetFiles(World, "players.*").ToDictionary(static file => file, File.ReadAllBytes);
                if (
                    files.Count == last.Count
                    && files.All(file => last.GetValueOrDefault(file.Key, []).SequenceEqual(file.Value))
                )
                    return files;
                last = files;
            }
            catch (IOException)
            {
                // One was cut or replaced meanwhile.
                last = [];
            }
        }
    }

    public void Dispose()
    {
        try
        {
            _watch?.Dispose();
        }
        finally
        {
            Release();
        }
    }

    /// <summary>Makes the guest into another player. The game learns of it when it next goes home.</summary>
    public void Prepare(global::Server.Features.PreparedPlayer player, string mid = KnownWorld.Guest) =>
        Task.Run(() => Server!.PreparePlayer(player, mid)).Wait();

    /// <summary>From the launch logo to the start button, as somebody new who wants no account.</summary>
    public void SignInAsGuest()
    {
        WaitFor("DorvButtonRoot/ButtonGuestLogin").Tap();
        WaitFor("DialogRoot1/ButtonGuestLogin").Tap();
        WaitFor("DialogRoot2/ButtonYes").Tap();
    }

    /// <summary>From the title's start button into the room. Who has no account yet gets one that is past the tutorial.</summary>
    /// <param name="takesGift">Whether the day's gift, if one is due, is waited for and put away.</param>
    public void GoHome(bool takesGift = true)
    {
        var start = WaitFor("Button_ui_title_start");
        var mid = NetManager.Inst.Host.MID;
        if (Task.Run(() => Server!.ReadPlayer(mid)).Result is null)
            Prepare(new(), mid);
        start.Tap();
        WaitForRoom();
        var data = Common.Inst.Data;
        var isGiftDue = data is { UserGift.Recieve: 0, MysteryGiftNum: 0, User.IsPastIntro: true };
        if (!takesGift || !isGiftDue || RoomCharacterManager.Inst!.RoomCharacter1 is null)
            return;
        WaitFor("ImageGift");
        WaitFor("ButtonCenter").Tap();
        TestGame.WaitForDialogs(0);
    }

    /// <summary>From the title towards home, as far as the popup that shows an object.</summary>
    public void GoHomeUntil(string path)
    {
        WaitFor("Button_ui_title_start").Tap();
        WaitForRoom(until: path);
    }

    /// <summary>Waits for home, and closes the popups with which it greets the player.</summary>
    /// <param name="until">Stops as soon as this object can be seen, and leaves its popup open.</param>
    /// <returns>How many screens that were; a card with a second page counts twice.</returns>
    public int WaitForRoom(string? until = null)
    {
        WaitForScene("HomeMain");
        var closed = 0;
        while (true)
        {
            Vector2? point = null;
            FramesUntil(() => IsOver() || IsSteady(ref point), () => "Home doesn't come to rest.");
            if (IsOver())
                return closed;
            ScreenWatch.Current?.LookBeforeLeaving();
            if (WayOn() is not { } button)
                continue;
            ShownObject.Touch(button);
            closed++;
        }

        bool IsOver() => until is null ? HomeManager.Inst is { Initialized: true } : Find(until) is not null;

        static bool IsSteady(ref Vector2? point)
        {
            (var last, point) = (point, WayOn());
            return point is { } now && last is { } before && Vector2.Distance(now, before) < 1;
        }

        // A showdown wants a team chosen, and a banner has a button of its own.
        static Vector2? WayOn() =>
            PointOf("ButtonYesPlate(Clone)")
            ?? PointOf("ButtonAPlate(Clone)")
            ?? PointOf("ButtonCloseBanner")
            ?? (HasPopup() ? PointOf("ButtonCenter") : null);

        static bool HasPopup() => HomeManager.Inst?.FooterController.ButtonCenter.GetCurrentStackSize() > 1;
    }

    /// <summary>Loads home anew, as a new day does.</summary>
    public void ReloadHome()
    {
        var home = HomeManager.Inst!;
        home.NextScene("HomeMain", param: null, fadeTime: 0.5f, isStopBGM: false);
        FramesUntil(() => !home.Exists());
    }

    /// <summary>Waits until an object can be seen. Of a path "Dialog/Button" each name lies somewhere below the last.</summary>
    public ShownObject WaitFor(string path)
    {
        FramesUntil(() => Find(path) is not null, () => $"{path} doesn't show.");
        return new ShownObject(path);
    }

    /// <summary>Waits until an object can be seen, and gives a component of it.</summary>
    public T Find<T>(string path)
        where T : Component
    {
        WaitFor(path);
        return Find(path)!.Need<T>();
    }

    public void WaitForScene(string name) =>
        FramesUntil(() => Scenes.Active.Name == name && !SceneChanger.Inst.IsLoading, () => $"{name} doesn't come.");

    /// <summary>Waits until a text can be read somewhere on the screen.</summary>
    public void WaitForText(string text) =>
        FramesUntil(() => ShownTexts.Any(shown => shown.Contains(text)), () => $"\"{text}\" doesn't show.");

    /// <summary>Waits until so many dialogs are open, one upon the other.</summary>
    public static void WaitForDialogs(int count) =>
        FramesUntil(
            () => DialogManager.Inst.CurrentDialogNum == count,
            () => $"There are {DialogManager.Inst.CurrentDialogNum} dialogs and not {count}; the last says: {Shown}"
        );

    /// <summary>Lets game time pass.</summary>
    public static void Pass(float seconds)
    {
        var end = Time.RealNow + seconds;
        FramesUntil(() => Time.RealNow >= end);
    }

    /// <summary>Has the platform say something; each notice is a kind and a title.</summary>
    public void Announce(bool allowsEverybody, params (string Kind, string Title)[] notices) =>
        File.WriteAllText(
            Path.Combine(World, "notices.json"),
            JsonSerializer.Serialize(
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

    /// <summary>The title of the frontmost dialog, or its text if it has none, or its class if it has neither.</summary>
    internal static string? Shown =>
        Scenes.ListShown().FindLast(static thing => thing.Get<BaseDialog>() is not null) is not { } dialog ? null
        : dialog.Find("TitlePlate") is { IsShown: true } plate && plate.GetInChildren<Label>() is { } title ? title.Text
        : dialog.Find("Content")?.Get<Label>()?.Text ?? dialog.Need<BaseDialog>().GetType().Name;

    /// <summary>What the player sees under such a path, the frontmost if there are several, or none.</summary>
    internal static SceneObject? Find(string path) =>
        Scenes.ListShown().FindLast(thing => IsAt(thing, path.Split('/')));

    /// <summary>Where a finger would meet the thing under such a path now, or none.</summary>
    internal static Vector2? PointOf(string path) => Find(path) is { } thing ? ShownObject.PointToTouch(thing) : null;

    internal static bool CanTouch(string path) => PointOf(path) is not null;

    /// <summary>Whether a thing has the last name, and the others come in their order above it.</summary>
    static bool IsAt(SceneObject thing, ReadOnlySpan<string> names)
    {
        if (thing.Name != names[^1])
            return false;
        names = names[..^1];
        for (var above = thing.Parent; above is not null && !names.IsEmpty; above = above.Parent)
        {
            if (above.Name == names[^1])
                names = names[..^1];
        }
        return names.IsEmpty;
    }

    void Open(string scene, bool seesOpening, string? guest = null)
    {
        FreshStart.ResetStatics();
        Visited.Clear();
        OutsideLinks.Opener = address =>
        {
            _pages.Add(address.AbsoluteUri);
            return true;
        };
        BattleLine.Open = address => Line = new DirectLine(Server?.Relay, address);
        Folders.Open("munyora", World);
        Runtime.Start(Content, typeof(Common).Assembly);
        Scenes.SceneLoaded += Visited.Add;
        Scenes.Load(scene);
        GameProgram.BeginGame();
        PlatformHost.Settings = PlatformHost.Settings! with { Clock = _worldClock, Guest = guest };
        FramesUntil(static () => Common.Inst is { Initialized: true });
        Common.Inst.Data.IsSkipMovie = !seesOpening;
    }

    public void Close() => FreshStart.EndRuntime();

    void Release()
    {
        FreshStart.TestFinished -= Release;
        _watch?.End();
        Close();
        if (Server is { } server)
            Task.Run(async () => await server.DisposeAsync()).Wait();
        _portKeeper?.Dispose();
        Directory.Delete(World, recursive: true);
    }

    void SwitchOn(string setting)
    {
        var file = Path.Combine(World, "server.json");
        var settings = JsonNode.Parse(File.ReadAllText(file))!;
        settings[setting] = true;
        File.WriteAllText(file, settings.ToJsonString());
    }
}
