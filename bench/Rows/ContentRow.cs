namespace Bench.Rows;

/// <summary>The studio's whole work, into a folder of its own, and then the same again.</summary>
sealed class ContentRow : IRow
{
    public string Subject => "content from nothing, and again unchanged";

    public string Aim => "under 60 s, under 1 s";

    public async Task<Finding> Measure()
    {
        var folder = Directory.CreateTempSubdirectory("munyora-bench-").FullName;
        var studio = Path.Combine(AppContext.BaseDirectory, "Studio");
        var target = Path.Combine(folder, "content");
        var whole = await Workshop.Time(studio, "build", target);
        var again = await Workshop.Time(studio, "build", target);
        Directory.Delete(folder, recursive: true);
        return new Finding(
            $"{whole.TotalSeconds:0.0} s, {again.TotalSeconds:0.00} s",
            whole.TotalSeconds < 60 && again.TotalSeconds < 1
        );
    }
}
