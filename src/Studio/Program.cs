/*
 * Turns the command line into one studio command and hands its result back as the exit code. A
 * switch on the arguments picks a local function, which finds the root folder through FindRoot and
 * leaves the work to a class of the studio. Build turns content/ into built files, and several
 * commands then read those from build/content. The previews go through Preview instead, which
 * gives them the root and turns a mistake in content/ into a message and exit code 1.
 */
using System.Diagnostics;
using System.Text;
using Engine;
using Studio;
using Studio.Building;
using Studio.Characters;
using Studio.Motions;
using Studio.Pictures;
using Studio.Rooms;
using Studio.Sounds;

// Set before anything is printed, so that text beyond the console's own code page comes out whole.
Console.OutputEncoding = Encoding.UTF8;

// The first pattern that fits wins, and a wrong count of arguments fits none: "build a b" leaves
// two in rest, fails the guard and ends in Explain.
return args switch
{
    ["build", .. var rest] when rest.Length <= 1 => Build(rest),
    ["show", var names, var file] => Show(names, file),
    ["sounds"] => MeasureSounds(),
    ["score", var name, .. var file] when file.Length <= 1 => Preview(root => Rehearse(root, name, file)),
    ["film", var character, var motion, var file] => Film(character, motion, file),
    ["cast", var file] => Preview(root => ShowCast(new Lineup(root), file)),
    ["turns", var file] => Preview(root => LineupPictures.WriteTurns(new Lineup(root), file)),
    ["board", var characters, var file] => Preview(root =>
        LineupPictures.WriteBoard(new Lineup(root).Choose(characters), file)
    ),
    ["room", var pieces, var file] => Preview(root => new RoomPreview(root).WriteRoom(pieces, file)),
    ["rooms", var file] => Preview(root => new RoomPreview(root).WriteAllSets(file)),
    ["list"] => List(),
    _ => Explain(),
};

static int Build(string[] rest)
{
    // Checked before the builder exists, so a missing font ends the command with nothing built.
    if (FontFiles.Japanese("Bold") is null)
    {
        Console.Error.WriteLine(FontFiles.NoneJapanese);
        return 1;
    }
    var watch = Stopwatch.StartNew();
    var root = FindRoot();
    // A folder given by the user is passed on as typed, while the default hangs on the root and so
    // does not depend on where the studio was started.
    var target = rest.Length > 0 ? rest[0] : Path.Combine(root, "build/content");
    var builder = new Builder(Path.Combine(root, "content"), target, Makers.All);
    // The first build takes half a minute and more, and a silent one would look stuck.
    var pause = TimeSpan.FromSeconds(5);
    // The callback runs on another thread while Build blocks this one. Its first call comes after
    // five seconds, so a shorter build shows no progress.
    using var progress = new Timer(
        _ => Console.WriteLine($"content: {builder.JobsDone} things made so far"),
        state: null,
        pause,
        pause
    );
    var mistakes = builder.Build();
    foreach (var mistake in mistakes.Concat(builder.Flaws))
        Console.Error.WriteLine(mistake);
    // Flaws are printed along with the mistakes but do not count here: a build with flaws alone
    // still returns 0.
    if (mistakes.Count > 0)
        return 1;
    if (builder.JobsDone > 0)
        Console.WriteLine($"content: {builder.JobsDone} things made in {watch.Elapsed.TotalSeconds:0.0} s");
    return 0;
}

static int Show(string names, string file)
{
    // The folder is fixed, so what was built into another FOLDER does not show up here.
    ContactSheet.Write(Path.Combine(FindRoot(), "build/content"), names, file);
    return 0;
}

static int Film(string character, string motion, string file)
{
    FilmStrip.Write(FindRoot(), character, motion, file);
    return 0;
}

// Previews read content/ as it is, without a build, and so meet its mistakes themselves.
static int Preview(Action<string> write)
{
    // Only a MistakeException is turned into a message; others, such as the one FindRoot throws
    // without a content/, pass through.
    try
    {
        write(FindRoot());
        return 0;
    }
    catch (MistakeException e)
    {
        Console.Error.WriteLine(e.Mistake);
        return 1;
    }
}

static void ShowCast(Lineup lineup, string file)
{
    LineupPictures.WriteCast(lineup, file);
    foreach (var line in lineup.Report())
        Console.WriteLine(line);
}

static int MeasureSounds()
{
    // Raylib logs to standard output, where its information lines would get between the rows of
    // the table.
    Raylib_cs.Raylib.SetTraceLogLevel(Raylib_cs.TraceLogLevel.Warning);
    // The headings are spaced to the widths in the row format below, 15, 7, 6, 9, 8, 6 and 6, so
    // change both together.
    Console.WriteLine("sound           seconds   peak  loudness  loudest   seam   leap");
    foreach (var s in SoundFigures.OfAll(Path.Combine(FindRoot(), "build/content")))
        Console.WriteLine(
            $"{s.Name, -15} {s.Length, 7:0.00} {s.Peak, 6:0.00} {s.Loudness, 9:0.0} {s.Loudest, 8:0.0} {s.Seam, 6:0.000} {s.Leap, 6:0.000}"
        );
    return 0;
}

static void Rehearse(string root, string name, string[] file)
{
    Raylib_cs.Raylib.SetTraceLogLevel(Raylib_cs.TraceLogLevel.Warning);
    var rehearsal = new Rehearsal(root, name);
    foreach (var line in rehearsal.Report())
        Console.WriteLine(line);
    // The switch lets through one file at most, and without one the report is all there is.
    if (file.Length > 0)
        rehearsal.Write(file[0]);
}

static int List()
{
    Console.Write(BuiltSprites.List(Path.Combine(FindRoot(), "build/content")));
    return 0;
}

static int Explain()
{
    Console.Error.WriteLine(
        """
        usage: studio build [FOLDER]     turns content/ into what the game reads, by default in build/content/
               studio show NAMES FILE    puts the built sprites with NAMES in their name on one picture, to look at
               studio sounds             lists how long and how loud the built sounds are, and how smooth
               studio score NAME [FILE]  plays a score, or one sound of it, tells its levels, balance, tune and clashes,
                                         and may write it as a WAV file
               studio film CHARACTER MOTION FILE
                                         puts a character's built motion on one picture, ten moments a second
               studio cast FILE          puts all characters on one picture, and says how well their pieces differ
               studio turns FILE         puts all characters on one picture, from the front round to their backs
               studio board NUMBER,NUMBER,... FILE
                                         draws a board of these characters, in normal and in red-green sight
               studio room PIECES FILE   puts a room on a picture: a set, and pieces to exchange, as in 7,58011,51003
               studio rooms FILE         puts the rooms of all sets on one picture
               studio list               names the built sprites with their sizes
        """
    );
    // Differs from the 1 of a failed build or preview, so a script can tell a wrong call apart.
    return 2;
}

// The studio may be started anywhere below the folder that holds content/.
static string FindRoot()
{
    // Begins with the current folder and climbs, so the nearest folder with a content/ wins. Above
    // the topmost folder Parent is null, which ends the loop.
    for (var folder = new DirectoryInfo(Environment.CurrentDirectory); folder is not null; folder = folder.Parent)
    {
        if (Directory.Exists(Path.Combine(folder.FullName, "content")))
            return folder.FullName;
    }
    throw new DirectoryNotFoundException("There is no content/ here or above.");
}
