using Server;
using Xunit;

namespace Game.Tests;

/// <summary>The cover between scenes comes and goes, whatever happens in between.</summary>
public sealed class SceneChangeTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly SceneObject _cover;

    public SceneChangeTests()
    {
        _game.GoHome();
        _cover = Scenes.Find("CommonCanvas")!.Find("Loading")!;
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_change_that_begins_while_the_cover_fades_away_keeps_it()
    {
        Assert.True(_cover.IsShown);
        BeginAgain();
        _game.WaitForScene("HomeMain");
        TestGame.Pass(1);
        Assert.False(_cover.IsShown);
    }

    [Fact]
    public void An_error_while_the_cover_fades_away_takes_it_off()
    {
        Assert.True(_cover.IsShown);
        SceneChanger.Inst.Reset();
        Assert.False(_cover.IsShown);
    }

    [Fact]
    public void The_leader_dances_at_every_change()
    {
        var dancers = Scenes.Find("MainCharacterRoot")!;
        for (var i = 0; i < 3; i++)
        {
            TestGame.Pass(1);
            Assert.Empty(dancers.Children);
            BeginAgain();
            FrameLoop.FramesUntil(() => dancers.Children.Count > 0);
            _game.WaitForScene("HomeMain");
        }
    }

    [Fact]
    public void An_error_before_the_next_scene_is_there_only_delays_it()
    {
        TestGame.Pass(1);
        Refuse("Title/getServerTime", 206);
        BeginAgain();
        NetManager.Inst.Title.GetServerTime();
        _game.WaitFor("ButtonClose").Tap();
        _game.WaitForScene("HomeMain");
        Assert.Equal(["Empty", "HomeMain"], _game.Visited[^2..]);
        TestGame.Pass(1);
        Assert.False(_cover.IsShown);
    }

    [Fact]
    public void An_error_just_before_the_cover_fades_away_takes_it_off_too()
    {
        var changer = SceneChanger.Inst;
        changer.FadeOut(0);
        TestGame.Pass(1);
        Assert.True(_cover.IsShown);
        changer.End(0.5f);
        changer.Reset();
        Assert.False(_cover.IsShown);
    }

    [Fact]
    public void An_error_that_goes_with_its_scene_is_open_no_more()
    {
        BeginAgain();
        ErrorDialogManager.Inst.Open(ErrorDialogManager.Type.RETRY_TITLE, "200", "");
        _game.WaitForScene("HomeMain");
        Assert.False(ErrorDialogManager.Inst.IsOpen);
    }

    [Fact]
    public void A_scene_that_the_server_keeps_refusing_gives_way_to_the_title()
    {
        Refuse("Home/index", 207);
        BeginAgain();
        _game.WaitFor("ButtonClose").Tap();
        _game.WaitForScene("Title");
    }

    [Fact]
    public void One_change_runs_at_a_time_and_brings_only_its_own_parameters()
    {
        var changer = SceneChanger.Inst;
        changer.Begin("HomeMain", new Dictionary<string, object?> { ["mode"] = 1 }, 0.5f, isForce: false);
        Assert.False(changer.IsLoading);
        changer.Begin("HomeMain", new Dictionary<string, object?> { ["mode"] = 1 }, 0.5f, isForce: true);
        changer.Begin("Title", new Dictionary<string, object?> { ["gachaData"] = 2 }, 0.5f, isForce: true);
        _game.WaitForScene("HomeMain");
        Assert.Equal("mode", Assert.Single(changer.GetParam()).Key);
        BeginAgain();
        _game.WaitForScene("HomeMain");
        Assert.Empty(changer.GetParam());
    }

    void Refuse(string command, int code) =>
        _game.Server!.Trouble = new Trouble { Command = command, Refusal = new(code, "だめです") };

    static void BeginAgain() => SceneChanger.Inst.Begin("HomeMain", null, 0.5f, true);
}
