namespace Bench.Rows;

/// <summary>From the command to the end of the first frame, which loads the launch scene, in the world of somebody who has played.</summary>
sealed class StartRow : IRow
{
    const int Rounds = 5;

    public string Subject => "from ./play to the first frame";

    public string Aim => "under 1 s";

    public async Task<Finding> Measure()
    {
        var folder = Directory.CreateTempSubdirectory("munyora-bench-").FullName;
        string[] arguments = ["--data", folder, "--shot", Path.Combine(folder, "first.png"), "--after", "0.001"];
        // The first time, the game may have to be built.
        await Workshop.Time("./play", arguments);
        var best = TimeSpan.MaxValue;
        for (var round = 0; round < Rounds; round++)
        {
            var time = await Workshop.TimeUntil("scene AppLaunch", "./play", arguments);
            best = time < best ? time : best;
        }
        Directory.Delete(folder, recursive: true);
        return new Finding($"{best.TotalSeconds:0.00} s", best.TotalSeconds < 1);
    }
}
