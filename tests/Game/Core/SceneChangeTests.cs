using System.Numerics;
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
        _game.WaitFor("Button_ui_title_start").Tap();
        _game.WaitForScene("HomeMain");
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
    public void The_leader_dances_at_every_change_until_the_cover_is_lifted()
    {
        // A tip that is a picture leaves the dancer no room.
        Common.Inst.Data.TipsDataList.RemoveAll(static tip => tip.IsImage);
        var dancers = Scenes.Find("MainCharacterRoot")!;
        for (var i = 0; i < 3; i++)
        {
            TestGame.Pass(1);
            Assert.Empty(dancers.Children);
            BeginAgain();
            FrameLoop.FramesUntil(() => dancers.Children.Count > 0);
            _game.WaitForScene("HomeMain");
            FrameLoop.FramesUntil(static () => !SceneChanger.Inst.IsLoading);
            Assert.True(_cover.IsShown);
            Assert.Empty(dancers.Children);
            Assert.Null(TestGame.Find("TipsWindow"));
        }
    }

    [Fact]
    public void The_dancer_sleeps_on_when_the_leader_makes_a_face()
    {
        Common.Inst.Data.TipsDataList.RemoveAll(static tip => tip.IsImage);
        var dancers = Scenes.Find("MainCharacterRoot")!;
        TestGame.Pass(1);
        BeginAgain();
        FrameLoop.FramesUntil(() => dancers.Children.Count > 0);
        dancers.Children[0].Need<Animator>().Play("action_03_loop");
        FrameLoop.Frames(2);
        var leader = CharacterResourceManager.Inst.MainCharacter!.Object!.Need<Lumo.CharacterController>();
        leader.ChangeEyesMode(Lumo.CharacterController.EyeType.PAIN);
        var asleep = new Vector2(0.5f, 0);
        Assert.Equal(asleep, dancers.Need<ModelMark>("cha_a_eye_sub").Material!.TextureOffset);
    }

    [Fact]
    public void A_scene_that_covers_itself_while_another_is_on_its_way_leaves_no_dancer_behind()
    {
        Common.Inst.Data.TipsDataList.RemoveAll(static tip => tip.IsImage);
        TestGame.Pass(1);
        BeginAgain();
        SceneChanger.Inst.ShowPerformance();
        FrameLoop.FramesUntil(static () => Scenes.Active.Name == "Empty");
        _game.WaitForScene("HomeMain");
        Assert.Empty(Scenes.Find("MainCharacterRoot")!.Children);
    }

    [Fact]
    public void A_leader_whom_home_has_taken_already_dances_no_more()
    {
        _game.WaitForRoom();
        Common.Inst.Data.TipsDataList.RemoveAll(static tip => tip.IsImage);
        SceneChanger.Inst.FadeOut(0);
        SceneChanger.Inst.ShowPerformance();
        TestGame.Pass(1);
        // As each room does that is shown next.
        CharacterResourceManager.Inst.DestroyRedundant3DResource();
        Frames(2);
        Assert.True(CharacterResourceManager.Inst.MainCharacter!.Object.Exists());
    }

    [Fact]
    public void An_error_before_the_next_scene_is_there_only_delays_it()
    {
        TestGame.Pass(1);
        Refuse("Title/getServerTime", 302);
        BeginAgain();
        NetManager.Inst.Title.GetServerTime();
        _game.WaitFor("ButtonClose").Tap();
        _game.WaitForScene("HomeMain");
        Assert.Equal(["Empty", "HomeMain"], _game.Visited[^2..]);
        TestGame.Pass(1);
        Assert.False(_cover.IsShown);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_error_just_before_the_cover_fades_away_takes_it_off_too(bool endsChange)
    {
        var changer = SceneChanger.Inst;
        changer.FadeOut(0);
        TestGame.Pass(1);
        Assert.True(_cover.IsShown);
        _ = endsChange ? changer.End(0.5f) : changer.FadeIn(0.5f);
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
    public void A_dialog_that_opens_between_two_scenes_does_not_count_in_the_next()
    {
        var param = new BaseDialog.DialogParams(BaseDialog.DialogSize.S);
        Scenes.SceneLoaded += scene =>
        {
            if (scene == "Empty")
                DialogManager.Inst.CreateDialogAsync("Dialogs/DialogRoot", DialogManager.DialogType.OK, param);
        };
        BeginAgain();
        _game.WaitForScene("HomeMain");
        Assert.Equal(0, DialogManager.Inst.CurrentDialogNum);
    }

    [Theory]
    [InlineData("HomeMain", TipsManager.Type.HOME)]
    [InlineData("PuzzleMain", TipsManager.Type.PUZZLE)]
    [InlineData("GachaTop", TipsManager.Type.GACHA)]
    public void The_tip_is_about_the_scene_that_comes(string scene, TipsManager.Type type)
    {
        TipsManager.Type[] types = [TipsManager.Type.ALL, TipsManager.Type.MULTI, type];
        Common.Inst.Data.TipsDataList = [.. types.Select(static t => new TipsData { Type = (int)t, Comment = $"{t}" })];
        for (var i = 0; i < 20; i++)
        {
            TipsManager.Inst.Show(scene);
            Assert.Equal($"{type}", TestGame.Find("TipsText")!.Need<Label>().Text);
        }
    }

    [Fact]
    public void A_beginner_gets_a_picture_in_place_of_tip_and_dancer()
    {
        TestGame.Pass(1);
        Common.Inst.Data.User.TutorialStep = AppDefine.LastIntroStep;
        BeginAgain();
        _game.WaitFor("Introduction");
        Frames(2);
        Assert.NotNull(Scenes.Need("Introduction").Need<Image>().Sprite);
        Assert.Null(TestGame.Find("TipsWindow"));
        Assert.Empty(Scenes.Need("MainCharacterRoot").Children);
        _game.WaitForScene("HomeMain");
        Assert.Null(TestGame.Find("Introduction"));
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
        _game.Server!.Trouble = new Trouble { Command = command, Refusal = new(new(code), "だめです") };

    static void BeginAgain() => SceneChanger.Inst.Begin("HomeMain", null, 0.5f, isForce: true);
}
