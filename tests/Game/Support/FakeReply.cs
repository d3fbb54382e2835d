namespace Game.Tests;

/// <summary>What a <see cref="FakeServer"/> sends, and how it comes down the line.</summary>
sealed class FakeReply(byte[] bytes) : MemoryStream(bytes)
{
    const int SlowPieceSize = 40;

    /// <summary>Makes it come in small pieces, each after so much of the game's time.</summary>
    public TimeSpan Pause { get; init; }

    /// <summary>The line breaks where the reply should end.</summary>
    public bool BreaksOff { get; init; }

    public override async ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancel = default)
    {
        if (Pause > TimeSpan.Zero)
        {
            await Background.Idle(Task.Delay(Pause, Time.Provider, cancel));
            buffer = buffer[..SlowPieceSize];
        }
        var length = Read(buffer.Span);
        return length == 0 && BreaksOff ? throw new IOException("The line has broken.") : length;
    }
}
