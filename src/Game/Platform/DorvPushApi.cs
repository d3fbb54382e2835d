/*
 * Keeps the player's push setting in step with the platform. Initialize starts the registration of
 * the device and then the reading of the setting, without waiting for either answer. The answers
 * arrive in callbacks, which update the fields and pass through Report.
 */
using Plexon;

namespace Lumo;

/// <summary>Whether the platform may send the player push messages.</summary>
public sealed class DorvPushApi
{
    readonly DorvLogAnalysisApi _logAnalysisApi = DorvLogAnalysisApi.CreateApi();
    readonly PushService _pushService = PlatformApis.FindService<PushService>();
    bool _isDeviceTokenRegistered;

    /// <summary>As last read, or as the player last chose.</summary>
    public bool EnablePush { get; private set; }

    public static DorvPushApi CreateApi() => PlatformApis.Get<DorvPushApi>();

    /// <summary>Makes this device known, once in a run, and reads the setting.</summary>
    public void Initialize()
    {
        RegisterDeviceToken();
        GetPushEnable();
    }

    public void SetPushEnable(bool isEnable)
    {
        // Takes the choice before the platform has answered; the answer is only reported and
        // doesn't change EnablePush.
        EnablePush = isEnable;
        _pushService.setPushStatus(isEnable ? PushStatus.PushStatusOn : PushStatus.PushStatusOff, (isSuccess, error) =>
            Report("SetPushEnable", isSuccess, error)
        );
    }

    void RegisterDeviceToken()
    {
        if (_isDeviceTokenRegistered)
            return;
        _pushService.registerDeviceToken(
            (isSuccess, error) =>
            {
                Report("RegisterDeviceToken", isSuccess, error);
                // Only a success sets the flag, so after a failure the next Initialize tries
                // again.
                _isDeviceTokenRegistered = isSuccess;
            }
        );
    }

    void GetPushEnable() =>
        _pushService.getPushStatus(
            (isSuccess, status, error) =>
            {
                Report("GetPushEnable", isSuccess, error);
                // A status other than PushStatusOn counts as off.
                EnablePush = status == PushStatus.PushStatusOn;
            }
        );

    /// <summary>
    /// The operation's name becomes part of the failure's key, such as
    /// PushNotification-GetPushEnable.
    /// </summary>
    void Report(string operation, bool isSuccess, Error? error)
    {
        Log.Info($"{operation}: {isSuccess}");
        if (!isSuccess)
            _logAnalysisApi.SendFailure($"PushNotification-{operation}", error);
    }
}
