using Bench;
using Bench.Home;
using Bench.Rows;
using Bench.Sound;
using Engine;
using Raylib_cs;

// Prints how fast the game is, and how it sounds. With words, only the rows whose subject holds one of them.
// "--record FILE" writes what is heard in a play as a WAV file instead, and says which effects were cut off in it;
// "--record FILE expert" does so for another player.
IRow[] rows =
[
    SpriteRow.Whole,
    SpriteRow.Undrawn,
    HomeRow.MainThread("room", static home => home.Room),
    HomeRow.MainThread("open dialog", static home => home.Dialog),
    PlayRow.MainThread,
    HomeRow.Floors("room", aim: 2.2, static home => home.Room),
    HomeRow.Floors("large dialog", aim: 3, static home => home.Dialog),
    PlayRow.Floors("ordinary play", aim: 3.2, static play => play.Ordinary),
    PlayRow.Floors("fever", aim: 4.5, static play => play.Fever),
    new PopupRow(),
    HomeRow.Rate("room", static home => home.Room),
    HomeRow.Rate("large dialog", static home => home.Dialog),
    PlayRow.Rate("ordinary play", static play => play.Ordinary),
    PlayRow.Rate("fever", static play => play.Fever),
    HomeRow.Allocation,
    PlayRow.Allocation,
    new WholePlayRow(),
    PlaySoundRow.Loudness,
    PlaySoundRow.Peak,
    PlaySoundRow.Balance,
    PlaySoundRow.Cuts,
    new MusicDelayRow(),
    PaceRow.FirstWindow,
    PaceRow.NextGo,
    PaceRow.NextGoWithNews,
    PaceRow.Monday,
    PaceRow.Tuesday,
    PaceRow.Tutorial,
    HomeRow.Tap,
    new ServerRow(players: 1),
    new ServerRow(players: 100),
    new RelayRow(),
    new ReplyRow(),
    new StartRow(),
    new MemoryRow(),
    LongVisitRow.First,
    LongVisitRow.Second,
    new ContentRow(),
];

// One screen for all rows: a program keeps its line to the first that it has found.
using var screen = VirtualScreen.IsNeeded ? VirtualScreen.Start() : null;

// The game's log would run through the table.
var table = Console.Out;
Console.SetOut(TextWriter.Null);
Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
if (args is [LongVisitRow.Argument])
{
    var visit = new LongVisit();
    table.WriteLine($"{visit.First} {visit.Second}");
    return 0;
}
if (args is [SpriteRow.Argument])
{
    table.WriteLine(SpriteRow.MeasureHere());
    return 0;
}
if (args is ["--record", var file, .. var rest])
{
    var name = rest is [var other] ? other : "regular";
    var play = new PlayRecording(PlayRecording.Players.First(player => player.Name == name));
    play.Write(file);
    foreach (var (effect, count, cut) in play.CutEffects.Effects)
        table.WriteLine($"{effect, -12}{cut} of {count} cut off while loud");
    return 0;
}
var isReached = true;
foreach (var row in rows.Where(row => args.Length == 0 || args.Any(row.Subject.Contains)))
{
    var finding = await row.Measure();
    isReached &= finding.IsReached;
    table.WriteLine($"{row.Subject, -50}{row.Aim, -38}{finding.Figures}{(finding.IsReached ? "" : "  << missed")}");
}
return isReached ? 0 : 1;
