using System.Globalization;

namespace Plexon.Local;

/// <summary>The platform's root: starts the services, and knows the servers, the device and the time.</summary>
sealed class PlexonSDK(LocalPlatform platform) : LocalObject
{
    public const string HttpHeaderDeviceId = "X-Plexon-Device-Id";
    public const string HttpHeaderAppId = "X-Plexon-App-Id";

    PlexonConfiguration _configuration = new();
    DeviceDetails? _device;
    bool _isInitialized;
    bool _isInitializing;
    bool _isOffline;

    public static PlexonSDK? GetInstance() => LocalPlatform.RunningOrNone?.Sdk;

    public static string SdkVersion => "1.0.0";

    public PlexonLanguage UILanguage { get; set; }
    public Phase Phase => _configuration.ApplicationPhase;
    public string? AppId => _configuration.ApplicationIdentifier;
    public string? PreferedProxyServerHost => null;
    public string GameServerUrl => platform.Server.GameUrl;
    public string SecureGameServerUrl => platform.Server.GameUrl;
    public string CdnServerUrl => platform.Server.PackageUrl;
    public string UUID => platform.Store.State.DeviceId;

    // Always 0: responses are not cached.
    public long CurrentNetworkCacheSize => 0;
    public long MaxNetworkCacheSize => _configuration.NetworkConfiguration.MaximumCacheSize;

    public void ClearNetworkCache() { }

    public async Task<NotificationPayload> Initialize(PlexonConfiguration? config)
    {
        if (_isInitializing)
            throw new PlatformException(
                Plexon.PlexonSDK.InitializationError.AlreadyInitializingError,
                "The SDK is starting already."
            );
        if (config is null)
            throw new PlatformException(
                Plexon.PlexonSDK.InitializationError.ContextInitializationError,
                "The SDK needs a configuration."
            );
        _configuration = config.Copy();
        (UILanguage, _isOffline) = (config.UILanguage, config.OffLineMode);
        _isInitializing = true;
        try
        {
            if (!_isOffline)
                await GoOnline();
            _isInitialized = true;
            return platform.Services.Get<QZNoticeService>().Payload();
        }
        finally
        {
            _isInitializing = false;
        }
    }

    public async Task<NotificationPayload> SetOnlineMode()
    {
        if (!_isInitialized)
            throw new PlatformException(
                Plexon.PlexonSDK.OnlineModeError.IsNotInitializedError,
                "The SDK has not been started."
            );
        await GoOnline();
        _isOffline = false;
        return platform.Services.Get<QZNoticeService>().Payload();
    }

    async Task GoOnline()
    {
        try
        {
            await platform.Server.WaitUntilStarted(platform.End);
        }
        catch (OperationCanceledException)
        {
            throw new PlatformException(
                Plexon.PlexonSDK.InitializationError.NetworkbackendInitializationError,
                "The game server does not answer."
            );
        }
        await platform.Auth.FindLostPlayer();
        await platform.Services.Get<BillingService>().ReportOldOrders();
    }

    public bool IsInitialized() => _isInitialized;

    public bool IsInitializing() => _isInitializing;

    public bool IsOfflineMode() => _isOffline;

    public string? AddRegionCodeToUrl(string? gameServerUrl) => gameServerUrl;

    public DeviceDetails GetDeviceDetails() =>
        _device ??= new()
        {
            Platform = Environment.OSVersion.Platform.ToString(),
            PlatformVersion = Environment.OSVersion.VersionString,
            Manufacturer = DeviceDetails.DeviceDetailsUnknown,
            Model = Environment.MachineName,
            ModelVersion = DeviceDetails.DeviceDetailsUnknown,
            DeviceIdentifier = UUID,
            Locale = "ja_JP",
            LocaleLanguage = "ja",
            LocaleCountryCode = "JP",
            CountryCode = "JP",
        };

    /// <summary>Always none: a desktop has no telephony.</summary>
    public TelephonyDetails? GetTelephonyDetails() => null;

    public long GetUtcTime() => platform.Settings.Clock.GetUtcNow().ToUnixTimeSeconds();

    public string ToISO8601(long timestamp, bool include_timezone) =>
        DateTimeOffset
            .FromUnixTimeSeconds(timestamp)
            .ToString(
                include_timezone ? "yyyy-MM-ddTHH:mm:sszzz" : "yyyy-MM-ddTHH:mm:ss",
                CultureInfo.InvariantCulture
            );

    public long FromISO8601(string? descriptor) =>
        DateTimeOffset
            .Parse(descriptor ?? "", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal)
            .ToUnixTimeSeconds();

    public string GetTimeZoneName() => platform.Settings.Clock.LocalTimeZone.Id;

    public int GetTimeZoneOffset() => (int)platform.Settings.Clock.GetLocalNow().Offset.TotalSeconds;

    public string GetFormatString(string? format) => platform.Now.ToString(format, CultureInfo.InvariantCulture);
}
