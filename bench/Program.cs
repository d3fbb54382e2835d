using Bench;
using Bench.Rows;
using Engine;

// Prints how fast the game is. With words, only the rows whose subject holds one of them.
IRow[] rows =
[
    new HomeRow("memory in the home room", "under 300 MB", static home => new Finding(
        $"{home.Megabytes:N0} MB",
        home.Megabytes < 300
    )),
    new HomeRow("bytes allocated a frame in the home room", "0", static home => new Finding(
        $"{home.BytesAFrame}",
        home.BytesAFrame == 0
    )),
    new HomeRow("main thread before the swap, home room", "99 of 100 within 4 ms, none over 100", static home =>
        home.Room.Judge()
    ),
    new HomeRow("main thread before the swap, open dialog", "99 of 100 within 4 ms, none over 100", static home =>
        home.Dialog.Judge()
    ),
    new OpenRow("main thread before the swap, fever", "99 of 100 within 4 ms, none over 100"),
    new HomeRow("home room's time over real time, no window", "over 500", static home => new Finding(
        $"{home.Haste:N0}",
        home.Haste > 500
    )),
    new OpenRow("play's time over real time, no window", "over 500"),
    new SpriteRow(),
    new ServerRow(players: 1),
    new ServerRow(players: 100),
    new ReplyRow(),
    new StartRow(),
    new ContentRow(),
];

// One screen for all rows: a program keeps its line to the first that it has found.
using var screen = VirtualScreen.IsNeeded ? VirtualScreen.Start() : null;

// The game's log would run through the table.
var table = Console.Out;
Console.SetOut(TextWriter.Null);
var isFast = true;
foreach (var row in rows.Where(row => args.Length == 0 || args.Any(row.Subject.Contains)))
{
    var finding = await row.Measure();
    isFast &= finding.IsReached;
    table.WriteLine($"{row.Subject, -50}{row.Aim, -38}{finding.Figures}{(finding.IsReached ? "" : "  << too slow")}");
}
return isFast ? 0 : 1;
