namespace Plexon.Local;

/// <summary>Writes the game's errors into a file beside the player's other things.</summary>
sealed class VirlService(LocalPlatform platform) : Service(ServiceType.ServiceVirl)
{
    readonly BoundedLog _log = platform.OpenLog("errors.log");

    public bool SendVirlLog(
        VirlServiceLogType logType,
        string? stabilityValue,
        string? errorCode,
        string? message,
        string? location
    )
    {
        var level = logType.ToString()["VirlServiceLog".Length..];
        return _log.Write(level, errorCode, stabilityValue, message, location);
    }
}
