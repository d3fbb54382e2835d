using Plexon;

namespace Lumo;

/// <summary>
/// Reports errors to the platform's collector: failed calls of the SDK, and whatever the game itself writes to its log
/// as an error, a warning or an exception.
/// </summary>
public sealed class DorvLogAnalysisApi : IDisposable
{
    static readonly Dictionary<AppDefine.LogLevel, VirlServiceLogType> LogTypes = new()
    {
        [AppDefine.LogLevel.DEBUG] = VirlServiceLogType.VirlServiceLogDebug,
        [AppDefine.LogLevel.INFO] = VirlServiceLogType.VirlServiceLogInfo,
        [AppDefine.LogLevel.WARN] = VirlServiceLogType.VirlServiceLogWarn,
        [AppDefine.LogLevel.ERROR] = VirlServiceLogType.VirlServiceLogError,
        [AppDefine.LogLevel.FATAL] = VirlServiceLogType.VirlServiceLogFatal,
    };

    [ThreadStatic]
    static bool _isForwarding;

    readonly VirlService _virlService = PlatformApis.FindService<VirlService>();

    public DorvLogAnalysisApi() => Log.Written += OnErrorCaused;

    public static DorvLogAnalysisApi CreateApi() => PlatformApis.Get<DorvLogAnalysisApi>();

    /// <returns>Whether the collector took it.</returns>
    public bool SendLogToServer(AppDefine.LogLevel logLevel, string errorType, string errorCode, string errorMessage) =>
        _virlService.sendVirlLog(LogTypes[logLevel], errorType, errorCode, errorMessage, "");

    public void Dispose() => Log.Written -= OnErrorCaused;

    /// <summary>Reports a failed call of the SDK, which doesn't always say why.</summary>
    internal void SendFailure(string errorType, Error? error) =>
        SendLogToServer(AppDefine.LogLevel.ERROR, errorType, $"{error?.getCode() ?? 0}", error?.getMessage() ?? "");

    /// <summary>
    /// Forwards a log line, on any thread. A failure in here is not logged, since that would call this again without
    /// end.
    /// </summary>
    void OnErrorCaused(LogKind kind, string logString, string stackTrace)
    {
        if (_isForwarding || Classify(kind) is not var (level, code))
            return;
        _isForwarding = true;
        try
        {
            SendLogToServer(level, logString, code.ToString(), stackTrace);
        }
        catch (Exception)
        {
            // Nothing is lost: the line is in the game's own log.
        }
        finally
        {
            _isForwarding = false;
        }
    }

    static (AppDefine.LogLevel Level, ResultCode Code)? Classify(LogKind kind) =>
        kind switch
        {
            LogKind.Exception => (AppDefine.LogLevel.ERROR, ResultCode.CLIENT_EXCEPTION),
            LogKind.Warning => (AppDefine.LogLevel.WARN, ResultCode.CLIENT_WARNING),
            LogKind.Error => (AppDefine.LogLevel.ERROR, ResultCode.CLIENT_ERROR),
            _ => null,
        };
}
