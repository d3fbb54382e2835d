using System.Numerics;
using Server.Features;
using Xunit;

namespace Game.Tests;

/// <summary>
/// A player with a life of their own, who comes back day after day and does what the screens offer. It is only ever by
/// taps that they get on. What they have is held against the server's record after each deed.
/// </summary>
sealed partial class Life : IDisposable
{
    const int MaxTriesToReturn = 120;

    /// <summary>What a player's record may grow to, in bytes.</summary>
    const int LargestRecord = 20_000;

    readonly Action<string> _write;
    readonly Strength _strength;

    /// <summary>The player's own chance, so that it doesn't change the game's.</summary>
    readonly Random _whims;

    /// <summary>The deeds that have not yet had anything to do.</summary>
    readonly List<Func<bool>> _undone;

    /// <summary>The coins that the screens have told of since the deed began: paid, or come.</summary>
    int _told;
    string _deed = "";

    /// <summary>How many windows have opened since the morning, asked for or not.</summary>
    int _windows;
    int _userID;

    public Life(int seed, Strength strength, Action<string> write)
    {
        (_whims, _strength, _write) = (new(seed), strength, write);
        _undone = [OpenParcel, ReceivePresents, .. Deeds, Play];
        Game = TestGame.Start(fresh: true);
        Ledger = new Ledger(Game);
        Follow();
        FrameEnded += FailWhenDue;
        // What the broken-off command of a power cut says.
        AllowError("NetworkAccess failed");
    }

    public TestGame Game { get; }

    public Ledger Ledger { get; }

    public IEnumerable<string> Undone => _undone.Select(static deed => deed.Method.Name);

    /// <summary>Whether the week's event has given its last prize.</summary>
    public bool HasFinishedEvent => Game.Stored.StandingIn(WeeklyEvent.At(Time.Date)) is { IsCompleted: true };

    static DataAdapter Data => Common.Inst.Data;
    static HomeManager Home => HomeManager.Inst!;

    static int Coins => Data.UserSecondCoin.Total;

    public void Dispose()
    {
        FrameEnded -= FailWhenDue;
        Game.Dispose();
    }

    /// <summary>The first start: a guest who is led through the tutorial.</summary>
    public void Begin()
    {
        Write("starts for the first time");
        Game.SignInAsGuest();
        Tap("Button_ui_title_start");
        Game.WaitForScene(AppDefine.SceneName.Home);
        foreach (var step in (int[])[50, 60, 100, 120])
        {
            GuidedPlayer.FollowTo(step);
            Write($"has come to step {step}");
        }
        GuidedPlayer.FollowHome();
        GoBack();
        _userID = Data.User.UserID;
        Write("is free");
        CheckBelongings();
    }

    /// <summary>Comes home in the morning, looks what has come, and does some of all that there is to do, and some plays.</summary>
    public void LiveADay(DateTime morning, int deeds, int plays)
    {
        var isLongAway = morning > Time.Date.AddDays(20);
        _windows = 0;
        FreshStart.SetDate(morning);
        // Some leave the game open overnight.
        if (isLongAway || _whims.Next(3) > 0)
            Start();
        else
            GoBack();
        Write(Describe());
        Do(OpenParcel);
        Do(ReceivePresents);
        // First what has not been done yet.
        foreach (var deed in Deeds.OrderByDescending(_undone.Contains).ThenBy(_ => _whims.Next()).Take(deeds).ToList())
            Do(deed);
        for (var play = 0; play < plays; play++)
        {
            WaitForHeart();
            Do(Play);
            Do(FightBoss);
        }
        Write($"has seen {_windows} windows today");
    }

    /// <summary>To be called after each start of the game, which forgets who listens.</summary>
    void Follow()
    {
        Ledger.Follow();
        Log.Written += CountWindow;
    }

    void CountWindow(LogKind kind, string text, string stack)
    {
        if (text.StartsWith("dialog "))
            _windows++;
    }

    void Do(Func<bool> deed)
    {
        TakeGift();
        (_deed, _told) = (deed.Method.Name, 0);
        var (before, hasDone) = (Game.Stored.Coins.Total, false);
        PlanFailure(deed);
        try
        {
            hasDone = deed();
            GoBack();
            Assert.True(
                _hasNewServer || deed == ReceivePresents || Game.Stored.Coins.Total - before == _told,
                $"{_deed}: the screens told of {_told} coins, and it was {Game.Stored.Coins.Total - before}."
            );
        }
        catch (PowerCutException)
        {
            Recover();
        }
        catch (TimeoutException) when (_hasNewServer)
        {
            // The deed has lost its way, which is no fault as long as the player doesn't.
            GoBack();
        }
        CancelFailure();
        CheckBelongings();
        if (!hasDone)
            return;
        _undone.Remove(deed);
        _spared.Remove(deed);
        Write($"{_deed} ({Game.Stored.Coins.Total - before:+0;-0;0})");
    }

    /// <summary>Starts the game, wherever it was, and goes home.</summary>
    void Start()
    {
        Game.Restart();
        Follow();
        GoHome();
    }

    void GoHome()
    {
        Tap("Button_ui_title_start");
        Game.WaitForScene(AppDefine.SceneName.Home);
        GoBack();
    }

    /// <summary>Leaves whatever is open, as somebody does who wants to be in the room.</summary>
    void GoBack()
    {
        for (var tries = 0; !RestlessFinger.HasComeToRest(); tries++)
        {
            Assert.True(tries < MaxTriesToReturn, $"There is no way back from {_deed}. {DescribeScreen()}");
            if (Scenes.Get<GuideDialog>() is not null)
                GuidedPlayer.FollowTo(TutorialStepAfterRoom);
            else
                TakeWayBack();
        }
    }

    void CloseDialogs(int left = 0)
    {
        for (var tries = 0; DialogManager.Inst.CurrentDialogNum > left; tries++)
        {
            Assert.True(tries < MaxTriesToReturn, $"A dialog of {_deed} can't be closed. {DescribeScreen()}");
            TakeWayBack();
        }
    }

    /// <summary>A showdown wants a team chosen, and where nothing leads back, the middle of the footer leads on.</summary>
    static void TakeWayBack()
    {
        var way = TestGame.PointOf("ButtonYesPlate(Clone)")
            ?? TestGame.PointOf("ButtonAPlate(Clone)")
            ?? RestlessFinger.FindWayBack()?.Point
            ?? (RestlessFinger.IsInRoom ? null : TestGame.PointOf("ButtonYes") ?? TestGame.PointOf("ButtonCenter"));
        if (way is { } point)
        {
            ScreenWatch.Current?.LookBeforeLeaving();
            ShownObject.Touch(point);
        }
        Frames(30);
    }

    void CheckBelongings()
    {
        Assert.Equal([], Belongings.Differences(Game));
        Assert.Equal(_userID, Game.Stored.UserId);
        Assert.InRange(Game.Stored.Save().Length, 0, LargestRecord);
        Assert.DoesNotContain(FreshStart.LoggedErrors, static error => !error.Contains("NetworkAccess failed"));
    }

    void Tap(string path) => Game.WaitFor(path).Tap();

    /// <summary>Taps one of the things of a name that can be reached, if there is one.</summary>
    bool TryTap(string name) => TryTap(thing => thing.Name == name);

    bool TryTap(Func<SceneObject, bool> isWanted)
    {
        Vector2[] points = [.. Scenes.ListShown().Where(isWanted).Select(ShownObject.PointToTouch).OfType<Vector2>()];
        if (points.Length == 0)
            return false;
        ShownObject.Touch(points[_whims.Next(points.Length)]);
        return true;
    }

    static void Look(float seconds = 1) => TestGame.Pass(seconds);

    static int Number(Label label) => int.Parse(label.Text.Replace(",", ""));

    int ReadNumber(string path) => Number(Game.Find<Label>(path));

    string Describe()
    {
        var stored = Game.Stored;
        return $"{Time.Date:ddd}, level {Data.User.LV}, {stored.Coins.Total} coins, {stored.Opals.Total} opals, "
            + $"{stored.Hearts.Count} hearts, {stored.Characters.Count} characters, {stored.Furniture.Count} pieces, "
            + $"{stored.Presents.Waiting.Count} presents, event {Describe(stored.Events.LastOrDefault())}, best {stored.Scores.Best}, {stored.Scores.Plays} plays, "
            + $"{stored.Save().Length} bytes";
    }

    static string Describe(EventStanding? standing) =>
        standing is null ? "none"
        : standing.IsCompleted ? $"{standing.Id} finished"
        : $"{standing.Id} at {standing.Star + standing.Mission + standing.Level}";

    void Write(string entry) => _write($"{Time.Date:MM-dd HH:mm:ss} {entry}");
}
