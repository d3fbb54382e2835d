using Xunit;

namespace Plexon.Tests;

public sealed class ServiceTests : IAsyncLifetime
{
    TestWorld _world = null!;

    static ServiceManager Services => ServiceManager.getInstance()!;

    public async ValueTask InitializeAsync()
    {
        _world = await TestWorld.Start();
        _world.StartSdk();
    }

    public ValueTask DisposeAsync() => _world.DisposeAsync();

    [Fact]
    public void Every_service_is_found_by_its_class_and_knows_its_type()
    {
        Service?[] services =
        [
            Services.getService<QZNoticeService>(),
            Services.getService<BillingService>(),
            Services.getService<TallyoService>(),
            Services.getService<PushService>(),
            Services.getService<VirlService>(),
            Services.getService<InGameNoticeService>(),
        ];
        Assert.Equal(Services.availableServices(), services.Select(service => service!.type()));
        Assert.Null(Services.getService(ServiceType.ServiceRanking));
    }

    [Fact]
    public void Whatever_can_be_asked_without_arguments_has_an_answer()
    {
        _world.SignIn();
        NativeObject[] singles =
        [
            PlexonSDK.getInstance()!,
            AuthManager.getInstance()!,
            Services,
            .. Services.availableServices().Select(type => Services.getService(type)!),
            Services.getService<BillingService>()!,
            Services.getService<TallyoService>()!,
            Services.getService<PushService>()!,
            Services.getService<QZNoticeService>()!,
        ];
        foreach (var single in singles)
        foreach (var question in single.GetType().GetMethods().Where(one => one.DeclaringType == single.GetType()))
            if (question is { IsStatic: false, IsGenericMethod: false } && question.GetParameters().Length == 0)
                question.Invoke(single, []);
        Assert.Empty(_world.Troubles);
    }

    [Fact]
    public void The_root_knows_the_time_in_every_form()
    {
        var sdk = PlexonSDK.getInstance()!;
        Assert.Equal("2026-04-04T09:00:00+00:00", sdk.toISO8601(1775293200, include_timezone: true));
        Assert.Equal(1775293200, sdk.fromISO8601("2026-04-04T09:00:00"));
        Assert.Throws<SystemException>(() => sdk.fromISO8601("soon"));
        _world.Now = new DateTime(2026, 4, 4, 9, 0, 0);
        Assert.Equal(1775293200, sdk.getUtcTime());
    }

    [Fact]
    public void A_new_configuration_holds_the_defaults()
    {
        using var configuration = new PlexonConfiguration(GameInfo.ApplicationId);
        Assert.Equal(
            (PlexonConfiguration.DEFAULT_QZNOTICE_TIMEOUT_SECONDS, NetworkConfiguration.DEFAULT_MAX_CACHE_BYTES),
            (configuration.getQZNoticeTimeoutSeconds(), configuration.networkConfiguration().getMaximumCacheSize())
        );
    }

    [Fact]
    public void Push_stays_as_the_player_set_it()
    {
        PushStatus Ask() =>
            _world.Ask<PushStatus>(answer =>
                Services.getService<PushService>()!.getPushStatus((_, status, _) => answer(status))
            );
        Assert.Equal(PushStatus.PushStatusOn, Ask());
        Assert.Null(
            _world.Try(answer =>
                Services.getService<PushService>()!.setPushStatus(PushStatus.PushStatusOff, answer.Invoke)
            )
        );
        _world.StartGame();
        Assert.Equal(PushStatus.PushStatusOff, Ask());
    }

    [Fact]
    public void What_is_logged_from_any_thread_is_there_without_its_secrets()
    {
        var token = _world.SignIn().getAccessToken();
        var analytics = Services.getService<TallyoService>()!;
        analytics.startService();
        analytics.trackCustomizedEvent("""{"L_LV":"3"}""", "PLAYEND");
        var errors = Services.getService<VirlService>()!;
        Parallel.For(0, 100, i =>
            Assert.True(
                errors.sendVirlLog(
                    VirlServiceLogType.VirlServiceLogError,
                    "Network",
                    $"{i}",
                    $"no answer: ni.php?DORV_TOKEN={token}\n{{\"CL_TOKEN\":\"a1b2\"}}",
                    ""
                )
            )
        );

        Assert.Contains("PLAYEND {\"L_LV\":\"3\"}", Read("analytics.log"));
        var lines = Read("errors.log").Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(100, lines.Length);
        Assert.All(lines, line => Assert.Contains("DORV_TOKEN=*** {\"CL_TOKEN\":\"***\"}", line));
    }

    [Fact]
    public void Two_windows_do_not_write_over_each_others_lines()
    {
        var first = Services.getService<VirlService>()!;
        _world.StartGame();
        var second = Services.getService<VirlService>()!;

        foreach (var (number, window) in new[] { first, second, first, second }.Index())
            window.sendVirlLog(VirlServiceLogType.VirlServiceLogInfo, "", "", "", $"{number}");

        Assert.Equal("0123", string.Concat(Read("errors.log").TrimEnd().Split('\n').Select(line => line[^1])));
    }

    [Fact]
    public void A_log_stays_within_its_bounds()
    {
        var errors = Services.getService<VirlService>()!;
        var text = new string('あ', 100_000);
        for (var i = 0; i < 20; i++)
            errors.sendVirlLog(VirlServiceLogType.VirlServiceLogInfo, "", $"{i}", text, "");
        var files = Directory.GetFiles(_world.PlayerFolder, "errors.log*");
        Assert.InRange(files.Length, 1, 2);
        Assert.All(files, file => Assert.InRange(new FileInfo(file).Length, 0, 1_500_000));
    }

    [Fact]
    public void The_network_client_brings_answers_and_failures()
    {
        NetworkResponse Get(string url)
        {
            using var request = new NetworkRequest(url);
            return _world.Ask<NetworkResponse?>(answer =>
                NetworkManager
                    .getSharedNetworkManager()!
                    .send(request.appendHeader("Accept", "text/plain"), answer.Invoke)
            )!;
        }
        var root = $"http://127.0.0.1:{_world.Server.Port}";
        using var found = Get($"{root}/app/ni.php");
        Assert.Equal((405, false), (found.getStatus(), found.isSucceed()));
        using var failed = Get("http://127.0.0.1:1/");
        Assert.Equal((0, false), (failed.getStatus(), failed.isSucceed()));
        Assert.NotEmpty(failed.getErrorMessage()!);
    }

    [Fact]
    public void A_service_cannot_be_deleted_from_outside()
    {
        var handle = Service.getCPtr(Services.getService<PushService>());
        var owning = new PushService(handle, ownsNativeObject: true);
        Assert.Throws<MethodAccessException>(owning.Dispose);
        owning.Dispose();
        Assert.Equal(ServiceType.ServicePush, Services.getService<PushService>()!.type());
    }

    [Fact]
    public void A_missing_library_or_entry_is_named_each_time()
    {
        var unheardOf = new Entry(PlexonNative.Table, "Plexon_Error_getNothing");
        Assert.Contains(unheardOf.Name, Assert.Throws<EntryPointNotFoundException>(() => unheardOf.Address).Message);
        NativeLibraries.Folder = _world.Folder;
        try
        {
            var entry = new Entry(new EntryTable("plexon_native", "Plexon"), "Plexon_Error_getCode");
            for (var i = 0; i < 2; i++)
                Assert.Contains("plexon_native", Assert.Throws<DllNotFoundException>(() => entry.Address).Message);
        }
        finally
        {
            NativeLibraries.Folder = null;
        }
    }

    string Read(string log)
    {
        using var file = File.Open(
            Path.Combine(_world.PlayerFolder, log),
            FileMode.Open,
            FileAccess.Read,
            FileShare.ReadWrite
        );
        return new StreamReader(file).ReadToEnd();
    }
}
