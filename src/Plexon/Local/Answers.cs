namespace Plexon.Local;

/// <summary>Sees to it that every request is answered once, in a later frame, with a result or with an error.</summary>
static class Answers
{
    public static void Deliver(Func<Task> work, Action<Error?> answer) =>
        Deliver(
            async () =>
            {
                await work();
                return true;
            },
            (_, error) => answer(error)
        );

    public static void Deliver<T>(Func<Task<T>> work, Action<T?, Error?> answer)
    {
        var frames = LocalPlatform.Running.Frames;
        frames.Run(() => Work(work, answer, frames));
    }

    static async void Work<T>(Func<Task<T>> work, Action<T?, Error?> answer, FrameContext frames)
    {
        T? result = default;
        Error? error = null;
        try
        {
            result = await work();
        }
        catch (Exception exception)
        {
            error = Error.From(exception);
        }
        frames.Post(() => answer(result, error));
    }
}
