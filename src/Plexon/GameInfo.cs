namespace Plexon;

/// <summary>
/// How this game sets the SDK up. What belongs to a deployment is empty: nothing here reaches outside. The SDK gets
/// only some of it from the game; the rest, such as the "Use" switches, has no effect.
/// </summary>
public static class GameInfo
{
    public const string ApplicationId = "PELMO";
    public const string ChannelId = "";
    public const Phase AppPhase = Phase.ReleasePhase;
    public const bool OfflineMode = false;
    public const DebugLevel AppDebugLevel = DebugLevel.DebugLevelOff;
    public const int NoticeTimeoutSeconds = 30;
    public const int DorvAdapterTimeoutSeconds = 30;
    public const int NetworkTimeoutSeconds = 30;
    public const int NetworkMaxOperationNumber = 4;
    public const int NetworkMaxCacheSizeInBytes = 5242880;
    public const bool UseGraph = false;
    public const bool UseTallyo = true;
    public const bool UseRanking = false;
    public const bool UsePush = true;
    public const string VirlProjectName = "";
    public const string VirlServerDomain = "";
    public const int VirlServerPort = 443;
    public const string VirlStabilityKey = "";
    public const string AndroidPackageName = "";
    public const string AndroidPushTitle = "";
    public const bool AndroidUsePushSample = true;
    public const string GcmProjectNumber = "";
    public const PlexonLanguage Language = PlexonLanguage.PlexonJapanese;
    public const bool UseFacebook = false;
    public const string FacebookAppId = "";
    public const string FacebookDisplayName = "";
    public const bool UseFacebookGraph = false;
    public const bool UseObrel = false;
    public const string ObrelConsumerKey = "";
    public const string ObrelConsumerSecret = "";
    public const bool UseGPG = false;
    public const string GPGApplicationId = "";
    public const string GPGClientId = "";
    public const bool UseInGameNotice = true;
    public const int GuestResetTimeLimitInHours = -1;
    public const bool AllowInternalStorage = true;

    public static readonly string[] ValidHostsForQEV = [];
}
