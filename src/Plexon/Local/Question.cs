namespace Plexon.Local;

/// <summary>Something that the platform asks the game itself. If no answer comes in time, the default is used.</summary>
sealed class Question<T>(T fallback, LocalPlatform platform)
{
    TaskCompletionSource<T>? _answer;

    /// <summary>The game's function that takes the question; it answers through an entry of its own.</summary>
    public nint Function { get; set; }

    public async Task<T> Ask()
    {
        if (Function == 0)
            return fallback;
        var answer = _answer = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        using var timeout = new CancellationTokenSource(platform.Settings.RequestTimeout, platform.Settings.Clock);
        timeout.Token.Register(() => answer.TrySetResult(fallback));
        Call();
        return await answer.Task;
    }

    unsafe void Call() => ((delegate* unmanaged<void>)Function)();

    public void Answer(T value) => _answer?.TrySetResult(value);
}
