using Xunit;

namespace Game.Tests;

public sealed class HowToPlayTests
{
    [Fact]
    public void Arrows_counter_and_play_button_follow_the_page()
    {
        using var game = TestGame.Start(player: "regular");
        game.GoHome();
        List<int> played = [];
        new HomeDialog().Open<HowToPlayDialog>(HowToPlayDialog.PATH, dialog =>
        {
            dialog.AddContent(new SceneObject("First"), () => played.Add(1));
            dialog.AddContent(new SceneObject("Second"));
            dialog.AddContent(new SceneObject("Third"), () => played.Add(3));
        });
        game.WaitForText("1/3");
        Assert.Equal(["ButtonNext", "ButtonPlay"], ShownButtons());
        game.WaitFor("ButtonPlay").Tap();

        game.WaitFor("ButtonNext").Tap();
        game.WaitForText("2/3");
        Assert.Equal(["ButtonPrevious", "ButtonNext"], ShownButtons());

        game.WaitFor("ButtonNext").Tap();
        game.WaitFor("ButtonPlay").Tap();
        Assert.Equal(["ButtonPrevious", "ButtonPlay"], ShownButtons());
        Assert.Equal([1, 3], played);
    }

    [Fact]
    public void A_lesson_that_was_repeated_leads_back_to_its_page_and_can_be_repeated_again()
    {
        using var game = TestGame.Start(player: "regular");
        game.GoHome();
        Dictionary<string, object?> arrival = new()
        {
            ["mode"] = AppDefine.DisplayMode.TUTORIAL,
            ["clearMission"] = new MissionData(),
            ["openMissionDialog"] = false,
            ["howToPlayStep"] = 20,
        };
        HomeManager.Inst!.NextScene(AppDefine.SceneName.Home, arrival, fadeTime: 0, isStopBGM: false);

        game.WaitForText("2/8");
        game.WaitFor("ButtonPlay").Tap();

        game.WaitForScene(AppDefine.SceneName.Puzzle);
        Assert.Equal(20, SceneChanger.Inst.GetParam()["TUTORIAL_STEP"]);
        Assert.Equal(PuzzleSetupInfo.PuzzlePlayMode.TUTORIAL, Common.Inst.PuzzleSetupInfo.PlayMode);
    }

    [Fact]
    public void While_the_pages_load_none_of_them_covers_the_room()
    {
        using var game = TestGame.Start(player: "regular");
        game.GoHome();
        HomeManager.Inst!.Start(HomeManager.Inst.OpenTutorialDialog(howToPlayStep: 0));
        FramesUntil(static () =>
        {
            Assert.DoesNotContain(Scenes.Active.Roots, static root =>
                root.IsShown && root.Get<TutorialPage>() is not null
            );
            return Scenes.Get<HowToPlayDialog>() is not null;
        });
    }

    static IEnumerable<string> ShownButtons() =>
        ((string[])["ButtonPrevious", "ButtonNext", "ButtonPlay"]).Where(static name =>
            TestGame.Find($"DialogRoot1/{name}") is not null
        );
}
