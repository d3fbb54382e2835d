namespace Plexon.Local;

/// <summary>Writes the game's errors into a file beside the player's other things.</summary>
sealed class VirlService(LocalPlatform platform) : Service(ServiceType.ServiceVirl)
{
    readonly BoundedLog log = platform.OpenLog("errors.log");

    public bool SendVirlLog(
        VirlServiceLogType logType,
        string? stabilityValue,
        string? errorCode,
        string? message,
        string? location
    )
    {
        var level = logType.ToString()["VirlServiceLog".Length..];
        log.Write(level, errorCode, stabilityValue, message, location);
        log.Flush();
        return true;
    }

    public override void Close() => log.Dispose();
}
