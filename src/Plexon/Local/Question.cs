namespace Plexon.Local;

/// <summary>Something that the platform asks the game itself. Without an answer the usual one holds.</summary>
sealed class Question<T>(T usual, LocalPlatform platform)
{
    TaskCompletionSource<T>? _answer;

    /// <summary>The game's function that takes the question; it answers through an entry of its own.</summary>
    public nint Function { get; set; }

    public async Task<T> Ask()
    {
        if (Function == 0)
            return usual;
        var answer = _answer = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        using var patience = new CancellationTokenSource(platform.Settings.Patience, platform.Settings.Clock);
        patience.Token.Register(() => answer.TrySetResult(usual));
        Call();
        return await answer.Task;
    }

    unsafe void Call() => ((delegate* unmanaged<void>)Function)();

    public void Answer(T value) => _answer?.TrySetResult(value);
}
