using System.Diagnostics;
using Studio;
using Studio.Building;

if (args is not ["build", ..] || args.Length > 2)
{
    Console.Error.WriteLine(
        "usage: studio build [FOLDER]\n\nTurns content/ into what the game reads, by default in build/content/."
    );
    return 2;
}

var watch = Stopwatch.StartNew();
var root = FindRoot();
var builder = new Builder(
    Path.Combine(root, "content"),
    args.Length > 1 ? args[1] : Path.Combine(root, "build/content"),
    Makers.All
);
var mistakes = builder.Build();
foreach (var mistake in mistakes)
    Console.Error.WriteLine(mistake);
if (mistakes.Count > 0)
    return 1;
if (builder.JobsDone > 0)
    Console.WriteLine($"content: {builder.JobsDone} things made in {watch.Elapsed.TotalSeconds:0.0} s");
return 0;

// The studio may be started anywhere below the folder that holds content/.
static string FindRoot()
{
    for (var folder = new DirectoryInfo(Environment.CurrentDirectory); folder != null; folder = folder.Parent)
    {
        if (Directory.Exists(Path.Combine(folder.FullName, "content")))
            return folder.FullName;
    }
    throw new DirectoryNotFoundException("There is no content/ here or above.");
}
