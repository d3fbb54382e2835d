using Plexon;

namespace Lumo;

/// <summary>Hands the game's analytics records to the platform.</summary>
public sealed class DorvKpiCollectApi : IDisposable
{
    /// <summary>After so many events the platform is told to send them on.</summary>
    const int COUNT_THRESHOLD = 100;

    TallyoService? _tallyoService;
    int _eventDataCount;

    /// <summary>Whether the next profile updates a known player; false for a new account's first one.</summary>
    public bool TallyoSendProfileIsUpdate { get; set; } = true;

    public static DorvKpiCollectApi CreateApi() => PlatformApis.Get<DorvKpiCollectApi>();

    /// <summary>Called once the SDK has started. What is sent before goes nowhere.</summary>
    public void StartKpiCollect()
    {
        _tallyoService = PlatformApis.FindService<TallyoService>();
        _tallyoService.startService();
    }

    /// <summary>Sends a record, and empties it for its next use.</summary>
    public void SendEventData(KpiDataBase data)
    {
        switch (data)
        {
            case UserInfoKpiData profile:
                SendUserProfile(profile);
                break;
            case SequentialKpiData step:
                SendSequentialData(step);
                break;
            default:
                SendCustomizeData(data);
                break;
        }
        data.Clear();
        if (++_eventDataCount >= COUNT_THRESHOLD)
            FlushEventData();
    }

    public void FlushEventData()
    {
        _tallyoService?.flushAllEvents();
        _eventDataCount = 0;
    }

    public void SetUserState(int state) => _tallyoService?.setUserState(state);

    public bool IsNewUser() => _tallyoService?.getUserState() == 0;

    public void Dispose()
    {
        if (_tallyoService is not { } service)
            return;
        _tallyoService = null;
        service.flushAllEvents();
        service.stopService();
        service.Dispose();
    }

    void SendUserProfile(UserInfoKpiData data)
    {
        _tallyoService?.sendProfile(data.JsonData, TallyoSendProfileIsUpdate);
        TallyoSendProfileIsUpdate = true;
    }

    void SendSequentialData(SequentialKpiData data) =>
        _tallyoService?.trackSequentialEvent(data.SequentialValue, data.SequentialName);

    void SendCustomizeData(KpiDataBase data) =>
        _tallyoService?.trackCustomizedEvent(data.JsonData, data.EventName.ToString());
}
