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
    public EventWeek(EventKind kind, EventStanding? standing = null)
    {
        Game = TestGame.Start(date: GrowDate.AddDays(7 * (kind - EventKind.Grow)));
        var player = new PreparedPlayer
        {
            Name = "テスト",
            WasHomeToday = true,
            Level = 20,
            Hearts = 99,
            Characters = new PlaySetup().Player.Characters,
            Event = standing,
        };
        Game.Prepare(player);
        Game.GoHome();
    }

    public TestGame Game { get; }

    public EventStanding Standing => Game.Stored.Events[^1];

    public (ObjectType Type, int Id, int Amount)[] Prizes =>
        [
            .. Game
                .Stored.Presents.Waiting.Where(static present => present.Reason == PresentReason.Event)
                .Select(static present => (present.Type, present.ObjectId, present.Amount)),
        ];

    public static DateTime NextMonday => WeeklyEvent.At(Time.Date).End.AddSeconds(1);

    /// <summary>Makes it the next Monday.</summary>
    public static void End() => FreshStart.SetDate(NextMonday);

    /// <summary>By way of the missions.</summary>
    public void OpenPage()
    {
        AskForPage();
        Game.WaitFor("BannerRoot");
    }

    public void AskForPage()
    {
        Game.WaitFor("ButtonLeft").Tap();
        FramesUntil(static () => Scenes.Get<MissionDialog>() is not null);
        Game.WaitFor("ButtonLeft").Tap();
    }

    public void ClosePage()
    {
        Game.WaitFor("ButtonCenter").Tap();
        TestGame.WaitForDialogs(0);
    }

    /// <summary>From the room through a play and its result back to the room.</summary>
    /// <param name="player">None: the usual one.</param>
    /// <returns>All that the event's dialogs said when each was closed, a line for each.</returns>
    public List<string> Play(Action? atGo = null, IPlayer? player = null)
    {
        Game.WaitFor("ButtonCenter").Tap();
        Game.PlayRound(player ?? new ChainBuilder(Strength.Usual, seed: ++_plays), atGo);
        List<string> said = [];
        Game.ReturnToRoom(() => NoteWords(said));
        Assert.Equal(Lumo.RoomController.RoomMode.SELF_ROOM, Lumo.RoomController.Inst!.CurrentRoomMode);
        return said;
    }

    public void Dispose() => Game.Dispose();

    static string WordsOf(BaseDialog dialog)
    {
        var labels = dialog.Object.GetAll<Label>().Where(static label => label.Object.IsShown && label.Text != "");
        var words = string.Join('|', labels.Select(static label => label.Text));
        return $"{dialog.GetType().Name}: {words.ReplaceLineEndings(" ")}";
    }

    static void NoteWords(List<string> said)
    {
        // A page may have more to show once the dialog over it has gone.
        TestGame.Pass(1);
        var dialog = Scenes.ListShown().Select(static thing => thing.Get<BaseDialog>()).OfType<BaseDialog>().Last();
        if (dialog is EventPageDialog or EventNewsDialog || dialog.GetType() == typeof(BaseDialog))
            said.Add(WordsOf(dialog));
    }
}
