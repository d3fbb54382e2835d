namespace Files;

/// <summary>
/// Windows refuses to move, replace or delete what another program has open. Virus scanners, backups and searches open
/// files for moments, mostly those that were written just now.
/// </summary>
public static class Retry
{
    const int Attempts = 10;
    const int PauseMilliseconds = 20;

    public static void WhileInUse(Action change)
    {
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                change();
                return;
            }
            catch (Exception refusal) when (attempt < Attempts && refusal is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(PauseMilliseconds);
            }
        }
    }
}
