namespace Testing;

/// <summary>For the few tests that wait for other processes, which no test's clock can drive.</summary>
public static class RealTime
{
    /// <summary>Only there to end a test that hangs: far more than any wait takes on an overloaded machine.</summary>
    public static readonly TimeSpan HangTimeout = TimeSpan.FromMinutes(5);
}
