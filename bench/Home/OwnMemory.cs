namespace Bench.Home;

/// <summary>What a process holds of the machine's memory, without the libraries that it shares with others.</summary>
static class OwnMemory
{
    public static long MegabytesOf(int process)
    {
        var own = File.ReadLines($"/proc/{process}/status").First(static line => line.StartsWith("RssAnon"));
        return long.Parse(own.Split(default(char[]), StringSplitOptions.RemoveEmptyEntries)[1]) / 1024;
    }
}
