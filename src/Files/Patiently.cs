namespace Files;

/// <summary>
/// Windows refuses to move what another program has open. Virus scanners, backups and searches do that for moments, mostly
/// to what was written just now.
/// </summary>
static class Patiently
{
    const int Tries = 10;
    const int PauseMilliseconds = 20;

    public static void Do(Action move)
    {
        for (var left = OperatingSystem.IsWindows() ? Tries : 1; ; left--)
        {
            try
            {
                move();
                return;
            }
            catch (Exception refusal) when (left > 1 && refusal is IOException or UnauthorizedAccessException)
            {
                Pause();
            }
        }
    }

    static void Pause()
    {
        using var never = new ManualResetEventSlim();
        never.Wait(PauseMilliseconds);
    }
}
