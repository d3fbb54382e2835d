using Server;
using Tamrin.Ralto.AssetBundles;
using Xunit;

namespace Game.Tests;

/// <summary>What can go wrong on the way home: the player hears of it, and goes on when it is over.</summary>
public sealed class TroubleTests : IDisposable
{
    const string Start = "Button_ui_title_start";

    readonly TestGame _game = TestGame.Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Who_has_no_room_left_on_the_disk_can_play_all_the_same()
    {
        BlockSettings();
        _game.GoHome();
        ExpectError("can't be kept");
    }

    [Fact]
    public void A_server_that_has_stopped_is_reported_until_it_is_back()
    {
        ExpectError("NetworkAccess failed");
        WaitAtTitle();
        _game.StopServer();
        _game.WaitFor(Start).Tap();
        _game.WaitForText("通信環境が不安定です");
        _game.WaitFor("ButtonClose").Tap();
        _game.WaitForText("エラーコード：200");
        _game.StartServer();
        _game.WaitFor("ButtonClose").Tap();
        _game.WaitForScene("HomeMain");
    }

    [Fact]
    public void A_server_that_comes_back_on_another_port_is_found()
    {
        _game.GoHome();
        _game.StopServer();
        File.Delete(Path.Combine(_game.World, "server.port"));
        _game.StartServer();
        NetManager.Inst.Home.GetUserData();
        FramesUntil(static () => !NetManager.Inst.IsLoading);
    }

    [Fact]
    public void A_slow_server_is_reported_as_such()
    {
        ExpectError("<Timeout>");
        WaitAtTitle();
        using (new HeldReplies())
        {
            _game.WaitFor(Start).Tap();
            _game.WaitForText("タイムアウトエラー");
        }
        _game.WaitFor("ButtonClose").Tap();
        _game.WaitForScene("HomeMain");
    }

    [Fact]
    public void An_error_stays_until_it_is_answered_when_a_screen_closes_all_dialogs()
    {
        _game.GoHome();
        _game.RefuseOnce("Title/getServerTime");
        NetManager.Inst.Title.GetServerTime();
        _game.WaitForText("だめです");
        DialogManager.Inst.DeleteDialogAll();
        TestGame.Pass(1);
        _game.WaitFor("ButtonClose").Tap();
        FramesUntil(static () => !NetManager.Inst.IsLoading);
    }

    [Theory]
    [InlineData("Title/checkAccount")]
    [InlineData("Title/getMasterData")]
    public void A_refused_command_brings_the_start_button_back(string command)
    {
        _game.RefuseOnce(command);
        _game.WaitFor(Start).Tap();
        _game.WaitForText("だめです");
        _game.WaitFor("ButtonClose").Tap();
        _game.GoHome();
    }

    [Theory]
    [InlineData(false, "[]")]
    [InlineData(false, "{\"RESULT_CODE\":0,\"RESULT\":{")]
    [InlineData(false, "{\"RESULT_CODE\":\"many\"}", "FormatException")]
    [InlineData(true, "{\"RESULT_CODE\":0}")]
    public void A_reply_that_cannot_be_read_is_asked_for_again(bool enciphered, string reply, string? error = null)
    {
        if (error is not null)
            ExpectError(error);
        WaitAtTitle();
        var broken = new FakeServer { Answer = FakeServer.Replying(reply) };
        var port = Path.Combine(_game.World, "server.port");
        var server = File.ReadAllText(port);
        File.WriteAllText(port, $"{new Uri(broken.Address).Port}");
        NetManager.Inst.IsUseEncrypt = enciphered;
        _game.WaitFor(Start).Tap();
        _game.WaitForText("エラーコード：199");
        File.WriteAllText(port, server);
        _game.WaitFor("ButtonFullScreen").Tap();
        _game.WaitForScene("HomeMain");
    }

    [Theory]
    [InlineData("Title/getAssetBundleInfo", 207)]
    [InlineData("Home/index", 10001)]
    [InlineData("Home/index", 203)]
    public void What_the_server_no_longer_accepts_begins_anew_at_the_title(string command, int code)
    {
        _game.RefuseOnce(command, code, "はじめから");
        _game.WaitFor(Start).Tap();
        _game.WaitForText("はじめから");
        _game.Visited.Clear();
        _game.WaitFor("ButtonClose").Tap();
        _game.WaitForScene("Title");
        Assert.Equal(["Empty", "Title"], _game.Visited);
        _game.GoHome();
    }

    [Fact]
    public void The_way_to_the_title_is_open_when_a_screen_has_faded_out_behind_the_error()
    {
        _game.GoHome();
        _game.RefuseOnce("Home/index", 10001, "はじめから");
        NetManager.Inst.Home.GetUserData();
        _game.WaitForText("はじめから");
        SceneChanger.Inst.FadeOut(0.5f);
        _game.WaitFor("ButtonClose").Tap();
        _game.WaitForScene("Title");
    }

    [Fact]
    public void A_download_that_breaks_off_is_taken_up_again()
    {
        ExpectError("the list of packages");
        ExpectError("AssetBundle init NG");
        _game.WaitFor("Button_ui_title_cache_clear").Tap();
        _game.WaitFor("ButtonYes").Tap();
        _game.WaitFor("ButtonOk").Tap();
        _game.Server!.Trouble = new Trouble { CutsDownloads = true };
        _game.WaitFor(Start).Tap();
        _game.WaitForText("エラーコード：");
        _game.Server.Trouble = null;
        _game.WaitFor("ButtonClose").Tap();
        _game.WaitForScene("HomeMain");
    }

    [Fact]
    public void A_download_that_the_end_of_the_game_breaks_off_begins_again()
    {
        _game.WaitFor("Button_ui_title_cache_clear").Tap();
        _game.WaitFor("ButtonYes").Tap();
        _game.WaitFor("ButtonOk").Tap();
        _game.WaitFor(Start).Tap();
        _game.WaitForText("データのダウンロード中");
        _game.Restart();
        Assert.Empty(Common.Inst.AppData.AssetBundleVersion);
        _game.GoHome();
        Assert.NotEmpty(Common.Inst.AppData.AssetBundleVersion);
    }

    [Fact]
    public void A_server_that_ends_on_the_way_home_keeps_nobody_out_for_ever()
    {
        ExpectError("NetworkAccess failed");
        _game.GoHome();
        _game.StopServer();
        _game.ReloadHome();
        _game.WaitForText("エラーコード：200");
        _game.StartServer();
        _game.WaitFor("ButtonClose").Tap();
        _game.WaitForRoom();
        _game.WaitFor("ButtonMenu").Tap();
        _game.WaitFor("ButtonSetting");
    }

    [Fact]
    public void A_damaged_package_comes_anew()
    {
        WaitAtTitle();
        foreach (var package in Directory.GetFiles(Path.Combine(Folders.Cache, "ab")))
        {
            // It is a link, and what it leads to belongs to all tests.
            File.Delete(package);
            File.WriteAllText(package, "damaged");
        }
        _game.GoHome();
    }

    [Theory]
    [InlineData("{ \"app_data_real\": \"<AppData><SoundBGM>loud\" }", "the app settings begin anew")]
    [InlineData("{ \"app", "they were put aside")]
    public void Damaged_settings_begin_anew(string settings, string error)
    {
        ExpectError(error);
        WaitAtTitle();
        var player = DorvAuthApi.MID;
        _game.Close();
        File.WriteAllText(Path.Combine(Folders.Player, "preferences.json"), settings);
        _game.Restart();
        _game.GoHome();
        Assert.Equal((player, AppData.BGM_VOLUME_DEFAULT), (DorvAuthApi.MID, Common.Inst.AppData.SoundBGM));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Settings_that_cannot_be_kept_keep_nobody_from_playing(bool isFirstRun)
    {
        ExpectError("can't be kept");
        WaitAtTitle();
        _game.Close();
        if (isFirstRun)
            File.Delete(Path.Combine(Folders.Player, "preferences.json"));
        BlockSettings();
        _game.Restart();
        _game.GoHome();
    }

    [Fact]
    public void A_device_that_is_full_says_so_before_the_cover_between_scenes()
    {
        ExpectError("can't be kept");
        WaitAtTitle();
        var packages = Path.Combine(Folders.Cache, "ab");
        Directory.Delete(packages, recursive: true);
        File.WriteAllText(packages, "stands in the way of the folder");
        _game.WaitFor(Start).Tap();
        _game.WaitForText("空き容量を確認してください");
        File.Delete(packages);
        _game.WaitFor("ButtonOk").Tap();
        _game.WaitForScene("HomeMain");
    }

    [Fact]
    public void A_full_device_is_reported_again_if_the_scene_has_taken_the_dialog_along()
    {
        ExpectError("can't be kept");
        _game.GoHome();
        TestGame.Pass(1);
        var packages = Path.Combine(Folders.Cache, "ab");
        Directory.Delete(packages, recursive: true);
        File.WriteAllText(packages, "stands in the way of the folder");
        var load = AssetBundleManager.Instance.PreloadAssetBundle("bgm_0008");
        _game.WaitForText("空き容量を確認してください");
        Scenes.Load("Empty");
        Frames(2);
        _game.WaitForText("空き容量を確認してください");
        File.Delete(packages);
        _game.WaitFor("ButtonOk").Tap();
        FramesUntil(() => load.IsOver);
        Assert.False(load.IsError());
    }

    [Fact]
    public void A_cache_that_somebody_has_deleted_is_filled_again()
    {
        _game.WaitFor("Button_ui_title_cache_clear").Tap();
        _game.WaitFor("ButtonYes").Tap();
        _game.WaitFor("ButtonOk").Tap();
        Directory.Delete(Folders.Cache, recursive: true);
        _game.GoHome();
    }

    [Fact]
    public void Maintenance_holds_everybody_at_the_title_until_it_is_over()
    {
        WaitAtTitle();
        _game.Announce(allowsEverybody: false, ("maintenance", "おやすみ中"));
        _game.WaitFor(Start).Tap();
        _game.WaitForText("おやすみ中");
        _game.Visited.Clear();
        _game.WaitFor("ButtonOk").Tap();
        FramesUntil(() => _game.Visited.Contains("Title"));
        _game.WaitForText("おやすみ中");
        _game.Announce(allowsEverybody: false);
        _game.WaitFor("ButtonOk").Tap();
        _game.GoHome();
    }

    [Fact]
    public void A_forced_update_stays_until_the_game_is_closed()
    {
        _game.Announce(allowsEverybody: false, ("forceUpdate", "あたらしくなりました"));
        _game.WaitForText("あたらしくなりました");
        for (var i = 0; i < 2; i++)
            _game.WaitFor("ButtonOk").Tap();
        TestGame.Pass(5);
        Assert.Equal(2, _game.Pages.Count);
        _game.WaitForText("あたらしくなりました");
        _game.Announce(allowsEverybody: false);
        _game.Restart();
        _game.GoHome();
    }

    /// <summary>Something else is in the place where settings are written before they replace the last ones.</summary>
    static void BlockSettings() =>
        Directory.CreateDirectory(Path.Combine(Folders.Player, $"preferences.json.{System.Environment.ProcessId}"));

    /// <summary>The start button comes before the last command of the sign-in has been answered.</summary>
    void WaitAtTitle()
    {
        _game.WaitFor(Start);
        FramesUntil(static () => !NetManager.Inst.IsLoading);
    }
}
