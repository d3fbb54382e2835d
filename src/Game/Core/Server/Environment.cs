namespace Lumo.App;

/// <summary>The game server in use: which one it is, and where it answers.</summary>
public static class Environment
{
    const string ENTRY_POINT = "i.php";
    const string ENTRY_POINT_WITH_NOCHECK = "ni.php";

    static string _sourceAssetBundleURL = "";
    static string _assetBundleVersion = "";

    /// <summary>The version of this program, as the server and the title screen are told.</summary>
    public static string AppVersion { get; } = typeof(Environment).Assembly.GetName().Version!.ToString(3);

    public static ServerIDs ServerID { get; private set; } = ServerIDs.Real;

    /// <summary>The game server's root address with a slash at its end. The platform gives it when it has started.</summary>
    public static string RootURL { get; private set; } = "";

    /// <summary>Takes ordinary commands.</summary>
    public static string ServerURL => RootURL + ENTRY_POINT;

    /// <summary>Takes the commands of the title screen and of the platform, which carry no commit-lock token.</summary>
    public static string ServerURLWithNoCheck => RootURL + ENTRY_POINT_WITH_NOCHECK;

    /// <summary>Where the asset packages of the version in use are.</summary>
    public static string SourceAssetBundleURL => _sourceAssetBundleURL + _assetBundleVersion;

    /// <summary>The name under which this server's app settings are kept.</summary>
    public static string AppDataKey =>
        ServerID switch
        {
            >= ServerIDs.Dev1 and <= ServerIDs.Dev8 => "app_data_dev",
            ServerIDs.DevStg => "app_data_stg",
            _ => "app_data_" + ServerID.ToString().ToLowerInvariant(),
        };

    /// <summary>
    /// Selects an environment, which decides where the app settings are saved. The same server answers for all of them.
    /// </summary>
    public static void SetServer(ServerIDs id) =>
        ServerID = id != ServerIDs.Local && Enum.IsDefined(id) ? id : ServerIDs.Dev1;

    public static void SetRootURL(string url) => RootURL = url;

    public static void SetAssetBundleURL(string url) => _sourceAssetBundleURL = url;

    public static void SetAssetBundleVersion(string version) => _assetBundleVersion = version + "/";

    public enum ServerIDs
    {
        Local = 0,
        Dev1 = 1,
        Dev2 = 2,
        Dev3 = 3,
        Dev4 = 4,
        Dev5 = 5,
        Dev6 = 6,
        Dev7 = 7,
        Dev8 = 8,
        Planning1 = 9,
        Planning2 = 10,
        Planning3 = 11,
        Planning4 = 12,
        Preview1 = 13,
        Preview2 = 14,
        Preview3 = 15,
        Preview4 = 16,
        Preview5 = 17,
        Preview6 = 18,
        Preview7 = 19,
        Preview8 = 20,
        Preview9 = 21,
        BetaMinus = 22,
        Beta = 23,
        Final = 24,
        CBT = 25,
        DevStg = 26,
        Staging = 27,
        Real = 28,
    }
}
