using System.Text.Json;
using System.Text.Json.Nodes;
using App;
using Server;
using Server.Tests;

namespace Game.Tests;

/// <summary>
/// The whole game as its player has it, but for the window: the real content, a game server of its own, the platform of
/// this machine, and a finger that finds things by their names.
/// </summary>
public sealed class TestGame : IDisposable
{
    readonly List<string> _errors = [];
    readonly List<string> _pages = [];

    TestGame(string world) => World = world;

    /// <summary>The folder that holds everything of this game.</summary>
    public string World { get; }

    /// <summary>The game's own server, or none while it is stopped.</summary>
    public GameServer? Server { get; private set; }

    /// <summary>How far the server's and the platform's clock is ahead of this machine's.</summary>
    public TimeSpan Ahead { get; set; }

    /// <summary>What the game has logged as an error.</summary>
    public IReadOnlyList<string> Errors => _errors;

    /// <summary>The addresses that the browser was asked for.</summary>
    public IReadOnlyList<string> Pages => _pages;

    /// <summary>The scenes that have come since the start.</summary>
    public List<string> Visited { get; } = [];

    /// <summary>Starts the game in a world of its own.</summary>
    /// <param name="fresh">Nobody has played there yet. Otherwise a guest has been home once.</param>
    /// <param name="enciphered">Whether commands travel enciphered.</param>
    /// <param name="scene">The scene to begin with.</param>
    public static TestGame Start(bool fresh = false, bool enciphered = false, string scene = "AppLaunch")
    {
        var game = new TestGame(Directory.CreateTempSubdirectory("munyora-").FullName);
        if (!fresh)
            KnownWorld.CopyTo(game.World);
        game.StartServer();
        if (enciphered)
            game.Encipher();
        game.Open(scene, seesOpening: fresh);
        return game;
    }

    /// <summary>Closes the game, wherever it is, and starts it again. The server stays.</summary>
    /// <param name="seesOpening">The tests have seen it often enough.</param>
    public void Restart(bool seesOpening = false)
    {
        Close();
        Open("AppLaunch", seesOpening);
    }

    public void StartServer() =>
        Server = Task.Run(() =>
            GameServer.Start(
                GameServerOptions.ForWorld(World) with
                {
                    Clock = new TestClock(() => DateTime.Now + Ahead),
                }
            )
        ).Result;

    public void StopServer()
    {
        var server = Server;
        Server = null;
        Task.Run(async () => await (server?.DisposeAsync() ?? default)).Wait();
    }

    public void Dispose()
    {
        Close();
        StopServer();
        Directory.Delete(World, recursive: true);
    }

    /// <summary>From the launch logo to the start button, as somebody new who wants no account.</summary>
    public void SignInAsGuest()
    {
        WaitFor("DorvButtonRoot/ButtonGuestLogin").Tap();
        WaitFor("DialogRoot1/ButtonGuestLogin").Tap();
        WaitFor("DialogRoot2/ButtonYes").Tap();
    }

    /// <summary>From the title's start button into the room.</summary>
    public void GoHome()
    {
        WaitFor("Button_ui_title_start").Tap();
        WaitForScene("HomeMain");
    }

    /// <summary>Waits until an object can be seen. Of a path "Dialog/Button" each name lies somewhere below the last.</summary>
    public ShownObject WaitFor(string path)
    {
        FramesUntil(() => Find(path) is not null, () => $"{path} doesn't show. {Describe()}");
        return new ShownObject(this, path);
    }

    public void WaitForScene(string name) =>
        FramesUntil(
            () => Scenes.Active.Name == name && !SceneChanger.Inst.IsLoading,
            () => $"{name} doesn't come. {Describe()}"
        );

    /// <summary>Waits until a text can be read somewhere on the screen.</summary>
    public void WaitForText(string text) =>
        FramesUntil(() => Texts.Any(shown => shown.Contains(text)), () => $"\"{text}\" doesn't show. {Describe()}");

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

    /// <summary>Everything that can be read on the screen.</summary>
    internal static IEnumerable<string> Texts =>
        Scenes.ListShown().Select(static thing => thing.Get<Label>()?.Text ?? "").Where(static text => text.Length > 0);

    /// <summary>The title of the frontmost dialog, or its text if it has none.</summary>
    internal static string? Shown =>
        Scenes.ListShown().FindLast(static thing => thing.Get<BaseDialog>() is not null) is not { } dialog ? null
        : dialog.Find("TitlePlate") is { IsShown: true } plate ? plate.GetInChildren<Label>()!.Text
        : dialog.Find("Content")!.Get<Label>()!.Text;

    /// <summary>What the player sees under such a path, the frontmost if there are several, or none.</summary>
    internal static SceneObject? Find(string path) =>
        Scenes.ListShown().FindLast(thing => IsAt(thing, path.Split('/')));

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

    internal string Describe() =>
        $"The scene is {Scenes.Active.Name}; it says: {string.Join(" | ", Texts)}. Errors: {string.Join(" | ", _errors)}";

    void Open(string scene, bool seesOpening)
    {
        Visited.Clear();
        Log.Written += NoteError;
        OutsideLinks.Opener = address =>
        {
            _pages.Add(address.AbsoluteUri);
            return true;
        };
        Folders.Open("munyora", World);
        Runtime.Start(new ContentSource(), typeof(Common).Assembly);
        Scenes.SceneLoaded += Visited.Add;
        Scenes.Load(scene);
        GameProgram.BeginGame();
        PlatformHost.Settings = PlatformHost.Settings! with { Clock = new TestClock(() => DateTime.Now + Ahead) };
        FramesUntil(static () => Common.Inst is { Initialized: true }, Describe);
        Common.Inst.Data.IsSkipMovie = !seesOpening;
    }

    public void Close()
    {
        Runtime.End();
        Log.Written -= NoteError;
        PlatformHost.Settings = null;
    }

    void NoteError(LogKind kind, string text, string stack)
    {
        if (kind is not (LogKind.Error or LogKind.Exception))
            return;
        lock (_errors)
            _errors.Add(text);
    }

    void Encipher()
    {
        var file = Path.Combine(World, "server.json");
        var settings = JsonNode.Parse(File.ReadAllText(file))!;
        settings["enciphered"] = true;
        File.WriteAllText(file, settings.ToJsonString());
    }
}
