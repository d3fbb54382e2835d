using Xunit;

namespace Engine.Tests;

public sealed class LogTests
{
    [Fact]
    public void A_log_that_can_t_be_written_stops_nothing()
    {
        var output = Console.Out;
        Console.SetOut(new FullDisk());
        try
        {
            Log.Info("nobody reads this");
        }
        finally
        {
            Console.SetOut(output);
        }
    }

    sealed class FullDisk : StringWriter
    {
        public override void WriteLine(string? text) => throw new IOException("No space left on device");
    }
}
