using Bench;
using Bench.Rows;

// Prints how fast the game is. With words, only the rows whose subject holds one of them.
IRow[] rows =
[
    new SpriteRow(),
    new OpenRow("main thread before the swap: home, dialog, fever", "99 % under 4 ms, none over 100 ms"),
    new OpenRow("bytes allocated a frame", "0, no second-generation collection"),
    new OpenRow("play time simulated over real time", "over 500"),
    new ServerRow(players: 1),
    new ServerRow(players: 100),
    new OpenRow("reply parsing against the bare decoder", "under 1.5 times"),
    new OpenRow("from ./play to the first frame", "under 1.5 s"),
    new OpenRow("memory in the home room", "under 300 MB"),
    new OpenRow("content from nothing, and again unchanged", "under 60 s, under 1 s"),
];

var isFast = true;
foreach (var row in rows.Where(row => args.Length == 0 || args.Any(row.Subject.Contains)))
{
    var finding = await row.Measure();
    isFast &= finding.IsReached;
    Console.WriteLine($"{row.Subject, -50}{row.Aim, -38}{finding.Figures}{(finding.IsReached ? "" : "  << too slow")}");
}
return isFast ? 0 : 1;
