using Bench.Home;

namespace Bench.Rows;

/// <summary>
/// The real game's process, some seconds after a player has come into the room. The bench's own would not do: it also
/// holds a server and whatever the other rows have left.
/// </summary>
sealed class MemoryRow : IRow
{
    static readonly TimeSpan Stay = TimeSpan.FromSeconds(10);

    public string Subject => "own memory, room";

    public string Aim => "under 300 MB";

    public async Task<Finding> Measure()
    {
        var folder = Directory.CreateTempSubdirectory("munyora-bench-").FullName;
        // A new player would be in the tutorial instead.
        await File.WriteAllTextAsync(Path.Combine(folder, "server.json"), """{ "developer": true }""");
        using var game = Workshop.Start("./play", "--data", folder, "--as", "regular", "--scene", "HomeMain");
        try
        {
            var errors = game.StandardError.ReadToEndAsync();
            if (!await Workshop.Prints(game, "scene HomeMain"))
                throw new InvalidOperationException($"./play: {await errors}");
            await Task.WhenAny(game.StandardOutput.ReadToEndAsync(), Task.Delay(Stay));
            var megabytes = OwnMemory.MegabytesOf(game.Id);
            return new Finding($"{megabytes:N0} MB", megabytes < 300);
        }
        finally
        {
            game.Kill(entireProcessTree: true);
            await game.WaitForExitAsync();
            Directory.Delete(folder, recursive: true);
        }
    }
}
