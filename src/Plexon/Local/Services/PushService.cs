namespace Plexon.Local;

/// <summary>Stores the player's push setting. No push message is ever delivered locally.</summary>
sealed class PushService(LocalPlatform platform) : Service(ServiceType.ServicePush)
{
    bool _isRegistered;

    public static string ModuleVersion => "1.0.0";

    public string? GetDeviceToken() => _isRegistered ? platform.Store.State.DeviceId : null;

    public Task RegisterDeviceToken(DeviceTokenExtra? extras = null)
    {
        _isRegistered = true;
        return Task.CompletedTask;
    }

    public Task<PushStatus> GetPushStatus() =>
        Task.FromResult(platform.Store.State.HasPush ? PushStatus.PushStatusOn : PushStatus.PushStatusOff);

    public Task SetPushStatus(PushStatus status)
    {
        platform.Store.Change(state => state.HasPush = status == PushStatus.PushStatusOn);
        return Task.CompletedTask;
    }
}
