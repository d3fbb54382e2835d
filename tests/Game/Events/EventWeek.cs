using Server.Features;
using Xunit;

namespace Game.Tests;

/// <summary>The game in the week of one kind of event, with the usual player at home.</summary>
sealed class EventWeek : IDisposable
{
    /// <summary>The Wednesday of a week in which the guest stays over.</summary>
    static readonly DateTime GrowDate = FreshStart.UsualDate.AddDays(7);

    int _plays;

    /// <param name="standing">None for a player who hasn't joined.</param>
    /// <param name="round">How many rounds of events later it is.</param>
    public EventWeek(EventKind kind, EventStanding? standing = null, int round = 0)
    {
        Game = TestGame.Start(date: GrowDate.AddDays(7 * (kind - EventKind.Grow + 4 * round)));
        var player = new PreparedPlayer
        {
            Name = "テスト",
            TutorialStep = 150,
            WasHomeToday = true,
            Level = 20,
            Hearts = 99,
            Characters = new PlaySetup().Player.Characters,
            Event = standing,
        };
        Task.Run(() => Game.Server!.PreparePlayer(player, KnownWorld.Guest)).Wait();
        Game.GoHome();
    }

    public TestGame Game { get; }

    public EventStanding Standing => Game.Stored.Events.Single();

    public (ObjectType Type, int Id, int Amount)[] Prizes =>
        [
            .. Game
                .Stored.Presents.Waiting.Where(static present => present.Reason == PresentReason.Event)
                .Select(static present => (present.Type, present.ObjectId, present.Amount)),
        ];

    /// <summary>Makes it the next Monday.</summary>
    public static void End() => FreshStart.SetDate(WeeklyEvent.At(Time.Date).End.AddSeconds(1));

    /// <summary>By way of the missions.</summary>
    public void OpenPage()
    {
        var footer = HomeManager.Inst!.FooterController;
        footer.Start(footer.OpenEventDialog(0));
        Game.WaitFor("BannerRoot");
    }

    public void ClosePage()
    {
        Game.WaitFor("ButtonCenter").Tap();
        FramesUntil(static () => DialogManager.Inst.CurrentDialogNum == 0, Game.Describe);
    }

    /// <summary>From the room through a play and its result back to the room.</summary>
    /// <returns>All that the event's dialogs said when each was closed, a line for each.</returns>
    public List<string> Play(Action? atGo = null)
    {
        Game.WaitFor("ButtonCenter").Tap();
        LoopTests.Play(Game, new ChainBuilder(Strength.Usual, seed: ++_plays), atGo);
        var said = ReadResult();
        Game.WaitFor("DialogRoot1/ButtonNo").Tap();
        Game.WaitForRoom();
        Game.WaitFor("ButtonCloseRanking").Tap();
        LoopTests.AssertInRoom(Game);
        Assert.Equal(Lumo.RoomController.RoomMode.SELF_ROOM, Lumo.RoomController.Inst!.CurrentRoomMode);
        return said;
    }

    public void Dispose() => Game.Dispose();

    static bool CanTouch(string path) =>
        TestGame.Find(path) is { } thing && ShownObject.PointToTouch(thing) is not null;

    List<string> ReadResult()
    {
        List<string> said = [];
        string[] ways = ["ButtonCenter", "DialogRoot2/ButtonNo", "DialogRoot1/ButtonNo"];
        while (true)
        {
            FramesUntil(() => ways.Any(CanTouch), Game.Describe);
            if (CanTouch(ways[^1]))
                return said;
            var dialog = Scenes.ListShown().FindLast(static thing => thing.Get<BaseDialog>() is not null)!;
            if (
                dialog.Get<BaseDialog>() is EventPageDialog or EventNewsDialog
                || dialog.Get<BaseDialog>()!.GetType() == typeof(BaseDialog)
            )
            {
                var texts = dialog
                    .GetAll<Label>()
                    .Where(static label => label.Object.IsShown)
                    .Select(static label => label.Text);
                said.Add(
                    $"{dialog.Get<BaseDialog>()!.GetType().Name}: {string.Join('|', texts.Where(static text => text != ""))}"
                );
            }
            Game.WaitFor(ways.First(CanTouch)).Tap();
        }
    }
}
