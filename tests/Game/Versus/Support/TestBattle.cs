using Server.Features;

namespace Game.Tests;

/// <summary>A game in its room, with the ways into a battle, and a second player in its world.</summary>
sealed class TestBattle : IDisposable
{
    /// <param name="player">None for one who plays every day.</param>
    public TestBattle(PreparedPlayer? player = null)
    {
        Game = TestGame.Start(player: "regular");
        if (player is not null)
            Game.Prepare(player);
        Second = new SecondPlayer(Game);
        Game.GoHome();
    }

    public TestGame Game { get; }

    public SecondPlayer Second { get; }

    public static PuzzleManager Board => PuzzleManager.Inst!;

    public static PuzzleMultiPlayController Link => Board.MultiPlay;

    /// <summary>From the room, over the setup of a play.</summary>
    public void OpenSetup()
    {
        Game.WaitFor("ButtonCenter").Tap();
        FramesUntil(static () => Scenes.Get<PuzzleSetupDialog>() is not null);
        Game.WaitFor("ButtonRight").Tap();
        WaitForSetup();
    }

    public void SearchAnybody()
    {
        if (Game.Find<UITab>("TabRoot").CurrentTabIndex != 0)
            Game.WaitFor("TabGlobal").Tap();
        Game.WaitFor("ButtonMatchingStart").Tap();
        Game.WaitForText("対戦募集中");
    }

    /// <summary>Taps a friend in a tab, and agrees to the question.</summary>
    public void Choose(string tab, string mid)
    {
        if (Game.Find<Button>(tab).Interactable)
            Game.WaitFor(tab).Tap();
        var list = Game.Find<ScrollView>("Well/ScrollView");
        var row = list.Content!.Object.GetAll<BattleUserInfo>().Single(row => row.FriendData!.MID == mid);
        list.Content.AnchoredPosition = -row.Place.AnchoredPosition;
        row.Object.Name = "Chosen";
        TestGame.Pass(1);
        Game.WaitFor("Chosen/ButtonBattle").Tap();
        row.Object.Name = "Row";
        Game.WaitForText("バトル");
        Game.WaitFor("ButtonCenter").Tap();
        Game.WaitFor("Matching");
    }

    /// <summary>Meets the second player by a search for anybody, and returns at GO.</summary>
    public void StartAgainstSecond()
    {
        SearchAnybody();
        Second.Meet(EntryType.Random);
        Second.Join();
        WaitForGo();
    }

    /// <summary>From then on the soft bodies keep still, which saves time and changes nothing.</summary>
    public void WaitForGo()
    {
        FramesUntil(static () => Board is { IsOpened: true, IsAbort: false });
        PieceVertexManager.Inst.ThreadStop();
    }

    /// <summary>Waits until the setup is in front again, and nothing else goes on.</summary>
    public void WaitForSetup() =>
        FramesUntil(static () =>
            TestGame.Find("Matching") is null && TestGame.CanTouch("TabGlobal") | TestGame.CanTouch("TabFriend")
        );

    /// <summary>Lets somebody play until the board closes, and gives the seconds that this took.</summary>
    public static float Play(IPlayer player) => TestPlay.LetPlay(player, touches: []);

    /// <summary>Waits for the verdict, and gives "Win", "Lose" or "Draw".</summary>
    public string WaitForVerdict()
    {
        Game.WaitFor("OpponentBalloon");
        return Array.Find(["Win", "Lose", "Draw"], static verdict => TestGame.Find($"Effect{verdict}") is not null)!;
    }

    public void Dispose()
    {
        Second.Dispose();
        Game.Dispose();
    }
}
