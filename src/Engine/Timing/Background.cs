namespace Engine;

/// <summary>
/// Work that goes on beside the frames. Whatever the game waits for starts here or on a <see cref="BackgroundThread"/>,
/// so that a test can have it done between two frames.
/// </summary>
public static class Background
{
    /// <summary>In bytes. Only what is used of it takes memory.</summary>
    const int DeepStack = 256 << 20;

    /// <summary>Takes all work while a test runs the frames; without it, work runs on other threads at its own pace.</summary>
    public static LockStep? LockStep { get; set; }

    public static Task<T> Run<T>(Func<Task<T>> work) => LockStep?.Run(work) ?? Task.Run(work);

    public static Task<T> Run<T>(Func<T> work) => Run(() => Task.FromResult(work()));

    public static Task Run(Func<Task> work) =>
        Run(async () =>
        {
            await work();
            return true;
        });

    public static Task Run(Action work) =>
        Run(() =>
        {
            work();
            return Task.CompletedTask;
        });

    /// <summary>
    /// Runs work that may call itself as deeply as somebody else's data is nested. On a usual stack that could end the
    /// program.
    /// </summary>
    public static Task<T> RunDeep<T>(Func<T> work) =>
        Run(() =>
        {
            var task = new Task<T>(work);
            new Thread(task.RunSynchronously, DeepStack) { IsBackground = true }.Start();
            return task;
        });

    /// <summary>
    /// Marks a wait within background work that only later frames can end: for the player, for time to pass, or for other
    /// background work. Without the mark a test would hold the next frame back until the wait is over.
    /// </summary>
    public static Task Idle(Task wait) => LockStep?.Idle(wait) ?? wait;

    /// <inheritdoc cref="Idle(Task)"/>
    public static async Task<T> Idle<T>(Task<T> wait)
    {
        await Idle((Task)wait);
        return await wait;
    }
}
