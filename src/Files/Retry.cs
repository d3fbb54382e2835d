namespace Files;

/// <summary>
/// Windows refuses to move, replace or delete what another program has open. Virus scanners, backups and searches open
/// files for moments, mostly those that were written just now.
/// </summary>
public static class Retry
{
    const int Attempts = 10;
    const int PauseMilliseconds = 20;

    /// <summary>
    /// A minute and more. Windows refuses to move or delete a folder while any file in it is open, and scanners go through
    /// thousands of new ones.
    /// </summary>
    static readonly int AttemptsAtFolder = OperatingSystem.IsWindows() ? 3000 : Attempts;

    public static void WhileInUse(Action change) => Repeat(change, Attempts);

    /// <summary>The same for a change to a whole folder.</summary>
    public static void WhileAnyFileIsInUse(Action change) => Repeat(change, AttemptsAtFolder);

    static void Repeat(Action change, int attempts)
    {
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                change();
                return;
            }
            catch (Exception refusal) when (attempt < attempts && refusal is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(PauseMilliseconds);
            }
        }
    }
}
