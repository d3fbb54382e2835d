using Xunit;
using Environment = Lumo.App.Environment;

namespace Game.Tests;

public sealed class SettingsTests : IDisposable
{
    readonly string _file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());

    public void Dispose() => File.Delete(_file);

    [Fact]
    public void Settings_outlive_the_run()
    {
        Preferences.Open(_file);
        var settings = new AppData();
        settings.Initialize();
        (settings.MID, settings.ProviderID, settings.SoundBGM) = ("me", AppDefine.AuthProvider.DORV, 10);
        Prefs.Save("app", settings);

        Preferences.Open(_file);
        var loaded = Prefs.Load<AppData>("app")!;
        Assert.Equal(("me", AppDefine.AuthProvider.DORV, 10), (loaded.MID, loaded.ProviderID, loaded.SoundBGM));
        Assert.Equal(settings.UUID, loaded.UUID);
        Assert.Equal("0001-01-01 00:00:00", loaded.HomeLoginTime);
        Assert.Null(Prefs.Load<AppData>("other"));

        Prefs.DeleteKey("app");
        Preferences.Open(_file);
        Assert.False(Prefs.HasKey("app"));
    }

    [Fact]
    public void A_record_that_cannot_be_read_is_put_aside()
    {
        Preferences.Set("app", "<Other/>");
        Assert.Throws<InvalidOperationException>(() => Prefs.Load<AppData>("app"));
        Prefs.PutAside("app");
        Assert.False(Prefs.HasKey("app"));
        Assert.Equal("<Other/>", Preferences.Get("app_unreadable"));
    }

    [Theory]
    [InlineData(Environment.ServerIDs.Local, Environment.ServerIDs.Dev1, "app_data_dev")]
    [InlineData(Environment.ServerIDs.Dev8, Environment.ServerIDs.Dev8, "app_data_dev")]
    [InlineData(Environment.ServerIDs.Planning2, Environment.ServerIDs.Planning2, "app_data_planning2")]
    [InlineData(Environment.ServerIDs.DevStg, Environment.ServerIDs.DevStg, "app_data_stg")]
    [InlineData((Environment.ServerIDs)99, Environment.ServerIDs.Dev1, "app_data_dev")]
    [InlineData(Environment.ServerIDs.Real, Environment.ServerIDs.Real, "app_data_real")]
    public void Each_server_has_its_own_settings(Environment.ServerIDs id, Environment.ServerIDs chosen, string key)
    {
        Environment.SetServer(id);
        Assert.Equal((chosen, key), (Environment.ServerID, Environment.AppDataKey));
        Environment.SetServer(Environment.ServerIDs.Real);
    }
}
