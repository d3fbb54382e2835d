using System.Numerics;
using Server;
using Server.Commands;
using Xunit;

namespace Game.Tests;

/// <summary>
/// A player who taps and drags whatever can be reached, and now and then puts the game away for hours, while the server
/// refuses a command or loses a reply. After each round the finger finds its way back into the room, where everything has
/// to be in order. It knows no screen, so a new feature is tried without a line here; the same seed makes the same moves.
/// </summary>
public sealed class RestlessFinger(TestGame game, int seed)
{
    const int MovesInRound = 40;

    /// <summary>A play that can't be left has ended by itself long before so many tries.</summary>
    const int MaxTriesToReturn = 600;
    const int FramesBetweenTries = 20;

    // Twice what any room has needed, however long the game has run.
    const int MaxThingsInRoom = 1200;
    const int LargestMemory = 60 << 20;

    /// <summary>How long an outing waits for the board, in frames. It takes a while to find an opponent.</summary>
    const int MaxFramesToBoard = 20 * 60;

    /// <summary>What the names or pictures of buttons that lead back contain, the surest first.</summary>
    static readonly string[] WaysBack =
    [
        "close",
        "_no",
        "cancel",
        "back",
        "return",
        "_ok",
        "confirm",
        "next",
        "title_start",
        "continue",
        "decide",
    ];

    /// <summary>
    /// The buttons on the ways from the room to where chance alone seldom comes: a play, a battle, a draw, a friend's room,
    /// the editor, the week's event, a lesson. What isn't there is passed over.
    /// </summary>
    static readonly string[][] Outings =
    [
        ["ButtonCenter", "ButtonCenter"],
        ["ButtonCenter", "ButtonRight", "TabGlobal", "ButtonMatchingStart"],
        ["ButtonRight", "ButtonRight", "ButtonGacha", "ButtonYes"],
        ["ButtonPull", "RankingRow", "VisitButton"],
        ["ButtonFurniture", "ButtonRight"],
        ["ButtonLeft", "ButtonLeft", "ButtonStart"],
        ["ButtonLeft", "ButtonPlay"],
    ];

    readonly Random _random = new(seed);
    readonly Queue<string> _lastMoves = [];
    readonly Dictionary<string, int> _tapCounts = [];

    static DataAdapter Data => Common.Inst.Data;

    internal static bool IsInRoom =>
        HomeManager.Inst is { FooterController: { IsSetUp: true } footer } home
        && !SceneChanger.Inst.IsLoading
        && !NetManager.Inst.IsLoading
        && DialogManager.Inst.CurrentDialogNum == 0
        && home.GetDisplayMode() == AppDefine.DisplayMode.ROOM
        && footer.ButtonCenter.GetCurrentStackSize() == 1
        && ShownObject.PointToTouch(footer.ButtonCenter.Object) is not null;

    /// <summary>Told after each round, in the room: a feature's test adds what else has to be true there.</summary>
    public event Action? Returned;

    public void Run(int rounds)
    {
        AllowError("NetworkAccess failed");
        for (var round = 0; round < rounds; round++)
        {
            if (_random.Next(2) == 0)
                GoOut();
            for (var move = 0; move < MovesInRound; move++)
                Move();
            EndTrouble();
            ReturnToRoom();
            CheckRoom();
            Returned?.Invoke();
        }
        // While screens are only drawn for pictures, what is loaded meanwhile waits in memory for the card.
        if (!ScreenPictures.AreWanted && GC.GetTotalMemory(forceFullCollection: true) is > LargestMemory and var memory)
            Fail($"The game has come to hold {memory >> 20} MB.");
    }

    /// <summary>Moves without ever looking for the room, as the tutorial needs it, which leads there by itself.</summary>
    public void RunUntil(Func<bool> isThere, int maxMoves)
    {
        AllowError("NetworkAccess failed");
        for (var move = 0; !isThere(); move++)
        {
            if (move == maxMoves)
                Fail($"The finger is still at step {Data.User.TutorialStep} of the tutorial.");
            if (!TapInLesson())
                Move();
        }
        EndTrouble();
    }

    static List<(SceneObject Thing, Vector2 Point)> ListReachable() =>
        [
            .. from thing in Scenes.ListShown()
            where thing.Components.Any(static component => component is IPointerTarget or IDragTarget)
            let point = ShownObject.PointToTouch(thing)
            where point is not null
            select (thing, point.Value),
        ];

    /// <summary>The surest of the buttons that lead back, or none.</summary>
    internal static (SceneObject Thing, Vector2 Point)? FindWayBack()
    {
        var controls = ListReachable();
        return WaysBack
            .SelectMany(word =>
                controls.Where(control => NameOf(control.Thing).Contains(word, StringComparison.OrdinalIgnoreCase))
            )
            .Select(static way => ((SceneObject, Vector2)?)way)
            .FirstOrDefault();
    }

    static string NameOf(SceneObject thing) => $"{thing.Name} {thing.Get<Image>()?.Sprite?.Name}";

    void GoOut()
    {
        foreach (var name in _random.GetItems(Outings, 1)[0])
        {
            if (ListReachable().FindAll(way => way.Thing.Name.StartsWith(name)) is { Count: > 0 } ways)
                Tap(ways[_random.Next(ways.Count)].Point, name);
            TestGame.Pass(3);
        }
        if (_random.Next(2) == 0)
            PlayToTheEnd();
    }

    /// <summary>By chance alone the finger would give up every play, and never see what follows one.</summary>
    void PlayToTheEnd()
    {
        for (var frames = 0; frames < MaxFramesToBoard && !IsOnBoard(); frames++)
            Frame();
        for (var taps = 0; taps < MaxTriesToReturn && IsOnBoard(); taps++)
        {
            Tap(new Vector2(_random.Next(60, 660), _random.Next(250, 850)), "the board");
            Frames(10);
        }

        static bool IsOnBoard() => Scenes.Get<PuzzleManager>() is not null && DialogManager.Inst.CurrentDialogNum == 0;
    }

    void Move()
    {
        // Not while a command is under way: the server never refuses the repeat of one that it has carried out.
        if (_random.Next(12) == 0 && !NetManager.Inst.IsLoading)
            MakeTrouble();
        else if (game.Server is null && _random.Next(4) == 0)
            EndTrouble();
        if (_random.Next(50) == 0)
            PutAway();
        switch (_random.Next(20))
        {
            case < 10:
                TapControl(times: 1);
                break;
            case < 12:
                TapControl(times: 2);
                break;
            case < 15:
                Tap(AnyPoint(), "the screen");
                break;
            case < 19:
                Drag(AnyPoint(), AnyPoint());
                break;
            default:
                Frames(_random.Next(300));
                break;
        }
        // Mostly quick, so that touches also meet dialogs that are still opening or closing.
        Frames(_random.Next(2) == 0 ? _random.Next(8) : _random.Next(45));
        CheckErrors();
        CheckDialogs();
    }

    /// <summary>The player comes back hours later, mostly on another day.</summary>
    void PutAway()
    {
        var hours = _random.Next(36);
        Note($"the game is put away for {hours} hours");
        Runtime.Pause();
        FreshStart.SetDate(Time.Date.AddHours(hours));
        Frames(1);
        Runtime.Pause(paused: false);
    }

    void MakeTrouble()
    {
        EndTrouble();
        if (_random.Next(10) == 0)
        {
            Note("the server is killed");
            game.KillServer();
            return;
        }
        var isRefused = _random.Next(3) > 0;
        Note(isRefused ? "the next command is refused" : "the next reply is lost");
        game.Server!.Trouble = new Trouble
        {
            Times = 1,
            Refusal = isRefused ? new CommandFailure(Server.Commands.ResultCode.BadValue, "いまは できません") : null,
            LosesReply = !isRefused,
        };
    }

    void EndTrouble()
    {
        if (game.Server is null)
        {
            Note("the server is back");
            game.StartServer();
        }
        game.Server!.Trouble = null;
    }

    /// <summary>Often where something lives in the world: a creature, a piece, a sweet.</summary>
    Vector2 AnyPoint()
    {
        var bodies = Scenes.ListShown().FindAll(static thing => thing.Get<Collider>() is not null);
        if (bodies.Count == 0 || _random.Next(3) == 0)
            return new Vector2(_random.NextSingle() * Screen.Width, _random.NextSingle() * Screen.Height);
        var body = bodies[_random.Next(bodies.Count)];
        var camera = RoomController.Inst?.RoomCamera ?? Camera.Main!;
        var seen = camera.ToScreen(body.Place.Position);
        return new Vector2(seen.X, seen.Y + _random.Next(60));
    }

    void TapControl(int times)
    {
        if (ListReachable() is not { Count: > 0 } controls)
            return;
        // Of a few, the one that was tapped least: the finger would otherwise spend its life in the nearest shop.
        var (thing, point) = _random
            .GetItems([.. controls], 3)
            .MinBy(control => _tapCounts.GetValueOrDefault(NameOf(control.Thing)));
        _tapCounts[NameOf(thing)] = _tapCounts.GetValueOrDefault(NameOf(thing)) + 1;
        for (var i = 0; i < times; i++)
            Tap(point, NameOf(thing));
    }

    void Tap(Vector2 point, string what)
    {
        Note($"tap {what} at {point}");
        ShownObject.Touch(point);
    }

    void Drag(Vector2 from, Vector2 to)
    {
        Note($"drag from {from} to {to}");
        Input.Press(from);
        Frames(_random.Next(3) == 0 ? _random.Next(70) : 1);
        var steps = _random.Next(2, 40);
        for (var step = 1; step <= steps; step++)
        {
            Input.Move(Vector2.Lerp(from, to, (float)step / steps));
            Frame();
        }
        Input.Release(to);
        Frame();
    }

    void ReturnToRoom()
    {
        for (var tries = 0; !HasComeToRest(); tries++)
        {
            if (tries == MaxTriesToReturn)
                Fail($"The room can't be reached again (mode {HomeManager.Inst?.GetDisplayMode()}).");
            TapWayBack();
            Frames(FramesBetweenTries);
            CheckErrors();
        }
    }

    /// <summary>In the room, and still there when what the last moves have begun is over.</summary>
    internal static bool HasComeToRest()
    {
        for (var looks = 0; looks < 18 && IsInRoom; looks++)
            Frames(10);
        return IsInRoom;
    }

    /// <summary>Out of a lesson there is only one way: to learn it. Mostly does what it shows, if there is one.</summary>
    bool TapInLesson()
    {
        if (_random.Next(3) == 0 || Lesson.Shown() is not { } wanted)
            return false;
        Tap(wanted, "what the lesson shows");
        return true;
    }

    /// <summary>Takes a button that leads back. Now and then any other, since some questions have to be agreed to.</summary>
    void TapWayBack()
    {
        if (TapInLesson())
            return;
        if (_random.Next(8) > 0 && FindWayBack() is ({ } thing, var point))
            Tap(point, NameOf(thing));
        else if (_random.Next(2) == 0)
            Tap(AnyPoint(), "the screen");
        else
            TapControl(times: 1);
    }

    void CheckRoom()
    {
        if (Time.Scale != 1)
            Fail("The room's time stands still.");
        var things = new List<SceneObject>();
        foreach (var root in Scenes.Loaded.Append(Scenes.Surviving).SelectMany(static scene => scene.Roots))
            root.Visit(things.Add);
        if (things.Count > MaxThingsInRoom)
            Fail($"The room has come to {things.Count} things.");
        var loops = things.SelectMany(static thing => thing.Components).OfType<SoundPlayer>().Where(IsLoop);
        if (loops.Skip(1).Any())
            Fail($"Besides the music, these go on and on: {string.Join(", ", loops.Select(static p => p.Clip!.Name))}");
        if (Belongings.Differences(game) is [_, ..] differences)
            Fail(string.Join('\n', differences));
    }

    static bool IsLoop(SoundPlayer player) => player is { IsPlaying: true, IsLooping: true };

    void CheckErrors()
    {
        if (
            FreshStart.LoggedErrors.FirstOrDefault(static error => !error.Contains("NetworkAccess failed")) is { } error
        )
            Fail(error);
    }

    /// <summary>A second touch must not open a screen upon itself. Plain questions may follow one another.</summary>
    void CheckDialogs()
    {
        var open = Scenes.ListShown().Select(static thing => thing.Get<BaseDialog>()).OfType<BaseDialog>();
        var kinds = open.Where(static dialog => !dialog.IsBeingDeleted)
            .Select(static dialog => dialog.GetType())
            .ToList();
        foreach (var (kind, next) in kinds.Zip(kinds.Skip(1)))
        {
            if (kind == next && kind != typeof(BaseDialog))
                Fail($"{kind.Name} is open twice.");
        }
    }

    void Note(string move)
    {
        Log.Info($"finger: {move}");
        _lastMoves.Enqueue(move);
        if (_lastMoves.Count > MovesInRound)
            _lastMoves.Dequeue();
    }

    void Fail(string complaint) =>
        Assert.Fail($"Seed {seed}: {complaint}\n{DescribeScreen()}\nThe last moves:\n{string.Join('\n', _lastMoves)}");
}
