using Xunit;

namespace Engine.Tests;

public sealed class LogTests
{
    /// <summary>A Windows console takes nothing while text is selected in it, and a full disk refuses a line.</summary>
    [Fact]
    public void A_log_that_can_t_be_written_stops_nothing()
    {
        var output = Console.Out;
        using var console = new StuckConsole();
        Console.SetOut(console);
        try
        {
            Log.Info("lost");
            Log.Info("kept");
            Assert.False(console.HasKept.IsSet);
            console.Takes.Set();
            Assert.True(console.HasKept.Wait(TimeSpan.FromSeconds(10)));
        }
        finally
        {
            console.Takes.Set();
            Console.SetOut(output);
        }
    }

    sealed class StuckConsole : StringWriter
    {
        public ManualResetEventSlim Takes { get; } = new();

        public ManualResetEventSlim HasKept { get; } = new();

        public override void WriteLine(string? text)
        {
            Takes.Wait(TimeSpan.FromSeconds(5));
            if (text!.EndsWith("lost"))
                throw new IOException("No space left on device");
            if (text.EndsWith("kept"))
                HasKept.Set();
        }
    }
}
