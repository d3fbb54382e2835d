namespace Plexon.Local;

/// <summary>Writes the game's analytics into a file beside the player's other things.</summary>
sealed class TallyoService(LocalPlatform platform) : Service(ServiceType.ServiceTallyo)
{
    public const string TALLYO_MODULE_VERSION = "1.0.0";

    readonly BoundedLog _log = platform.OpenLog("analytics.log");
    bool _isStarted;

    public static string ModuleVersion => TALLYO_MODULE_VERSION;

    public int UserState
    {
        get => platform.Store.State.AnalyticsState;
        set => platform.Store.Change(state => state.AnalyticsState = value);
    }

    public void StartService() => _isStarted = true;

    public void StopService() => _isStarted = false;

    public void SendProfile(string? aProfile, bool aIsUpdated) =>
        Write(aIsUpdated ? "PROFILE" : "NEW_PROFILE", aProfile);

    public void TrackCustomizedEvent(string? aEvent, string? aName) => Write(aName, aEvent);

    public void TrackSequentialEvent(string? aSeqValue, string? aSeqName, StringStringMap? extra = null) =>
        Write(aSeqName, aSeqValue, extra?.ToString());

    public void TrackPresentSentEvent(string? aContent, string? aMid, string? aTags) =>
        Write("PRESENT_SENT", aContent, aMid, aTags);

    public void TrackPresentReceivedEventFromUser(string? aContent, string? aMid, string? aTags) =>
        Write("PRESENT_RECEIVED", aContent, aMid, aTags);

    public void TrackPresentReceivedEventFromAdmin(string? aContent, string? aTags) =>
        Write("PRESENT_RECEIVED", aContent, aTags);

    // Does nothing: events are not buffered.
    public void FlushCustomizedEvents() { }

    public void FlushSequentialEvents() { }

    public void FlushPresentSentEvents() { }

    public void FlushPresentReceivedEvents() { }

    public void FlushAllEvents() { }

    void Write(params ReadOnlySpan<string?> parts)
    {
        if (_isStarted)
            _log.Write(parts);
    }
}
