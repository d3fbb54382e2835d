using Xunit;

namespace Game.Tests;

/// <summary>A test of what the game has to do with its platform. No screen is open, so the test starts things itself.</summary>
public abstract class PlatformTest : IDisposable
{
    protected TestGame Game { get; } = TestGame.Start(fresh: true, scene: "Empty");

    public void Dispose()
    {
        Game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static void StartSdk()
    {
        bool? success = null;
        PlexonInitializer.CreateInitializer().Initialize((started, _) => success = started);
        FramesUntil(() => success is not null);
        Assert.True(success);
    }

    protected static void SignIn()
    {
        StartSdk();
        bool? success = null;
        DorvAuthApi.CreateApi().Login(DorvAuthApi.LoginType.GUEST_LOGIN, (isSignedIn, _) => success = isSignedIn);
        FramesUntil(() => success is not null && !NetManager.Inst.IsLoading);
        Assert.True(success);
    }

    /// <summary>Does what the title screen does after sign-in, so that the server takes the game's other commands.</summary>
    protected static void EnterServer()
    {
        var title = NetManager.Inst.Title;
        title.GetAssetBundleInfo(static result =>
            Common.Inst.AppData.AssetBundleVersion = result.GetValue("ASSETBUNDLE_VERSION", "")
        );
        title.CreateAccount(static _ => { });
        title.GetMasterData();
        FramesUntil(static () => !NetManager.Inst.IsLoading);
    }

    /// <summary>The analytics records so far, also those that were still waiting to be written.</summary>
    internal static string[] ReadAnalytics()
    {
        DorvKpiCollectApi.CreateApi().FlushEventData();
        Frames(5);
        return ReadLog("analytics.log");
    }

    /// <summary>The lines that the platform has written into one of the player's files.</summary>
    internal static string[] ReadLog(string name)
    {
        DorvKpiCollectApi.CreateApi().FlushEventData();
        using var file = new FileStream(
            Path.Combine(Folders.Player, name),
            FileMode.Open,
            FileAccess.Read,
            FileShare.ReadWrite
        );
        // Each line begins with the date and the time.
        return
        [
            .. new StreamReader(file)
                .ReadToEnd()
                .TrimEnd()
                .Split('\n')
                .Select(static l => l["yyyy-MM-dd HH:mm:ss ".Length..]),
        ];
    }
}
