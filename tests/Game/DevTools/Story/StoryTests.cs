using Tamrin.Ralto.Tessel;
using Xunit;

namespace Game.Tests;

/// <summary>The story theatre, played by taps alone.</summary>
public sealed class StoryTests
{
    const string Homecoming = "せいざ";
    const string Visit = "にじ";

    /// <summary>The sample's ways, and the picture that belongs to that way's ending.</summary>
    static readonly (string[] Choices, string Ending)[] Ways =
    [
        (["いっしょに まわる！", "もっと まわる！"], Homecoming),
        (["いっしょに まわる！", "もう おやすみ する"], Visit),
        (["かぼじいに きいてみる", "こちょこちょ する"], Homecoming),
        (["かぼじいに きいてみる", "ねかせて あげる"], Visit),
    ];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_sample_can_be_read_to_its_end_on_all_its_ways(bool skips)
    {
        using var game = TestGame.Start(scene: "Story");
        foreach (var (choices, ending) in Ways)
        {
            Begin(game);
            var (pictures, lastText) = Read(game, choices, skips);
            Assert.Contains(ending, pictures);
            Assert.DoesNotContain(ending == Visit ? Homecoming : Visit, pictures);
            Assert.Contains("おしまい", lastText);
        }
    }

    [Fact]
    public void A_reader_keeps_the_name_that_a_story_has_given()
    {
        using var game = TestGame.Start(scene: "Story");
        SharedSettings.Current = SharedSettings.Current with
        {
            ScriptServer = Serve(
                """
                ---Setup
                ---Main
                [echo $_APP.NAME]、 こんにちは。[w][$_APP.NAME = 'きらりん']
                """
            ).Address,
        };
        Begin(game);
        game.WaitForText("主人公、 こんにちは。");
        game.WaitFor("WaitMark");
        game.WaitFor("Front/Touch").Tap();
        Begin(game);
        game.WaitForText("きらりん、 こんにちは。");
    }

    [Fact]
    public void A_story_that_does_not_come_or_is_none_leaves_the_reader_another_try()
    {
        using var game = TestGame.Start(scene: "Story");
        game.WaitFor("ButtonMenu").Tap();
        game.WaitFor("ButtonReload");
        var name = game.Find<TextField>("Menu/File");

        name.Text = "nothing.txt";
        ExpectError("nothing.txt");
        game.WaitFor("ButtonReload").Tap();
        game.WaitForText("おはなしが とどかなかったよ");

        var own = SharedSettings.Current;
        SharedSettings.Current = own with { ScriptServer = Serve("---Main\nはじまり。").Address };
        ExpectError("Setup");
        game.WaitFor("ButtonReload").Tap();
        game.WaitForText("これは おはなしじゃ ないみたい");

        SharedSettings.Current = own;
        name.Text = "test.txt";
        game.WaitFor("ButtonReload").Tap();
        game.WaitForText("こぼれそうな よるの こと。");
    }

    [Fact]
    public void A_second_press_while_a_story_comes_asks_for_no_other()
    {
        using var game = TestGame.Start(scene: "Story");
        var server = Serve("---Setup\n---Main\nはじまり。[w]");
        SharedSettings.Current = SharedSettings.Current with { ScriptServer = server.Address };
        game.WaitFor("ButtonMenu").Tap();
        game.WaitFor("ButtonReload");
        game.Find<TextField>("Menu/Folder").Text = "s2";
        game.Find<TextField>("Menu/File").Text = "a.txt";
        var demo = Scenes.Get<DemoADVController>()!;
        demo.OnButtonReload();
        demo.OnButtonReload();
        game.WaitForText("はじまり。");
        Assert.Equal(["//s2/a.txt "], server.Requests);
    }

    [Fact]
    public void The_pages_so_far_can_be_read_again_while_the_story_waits()
    {
        using var game = TestGame.Start(scene: "Story");
        Begin(game);
        for (var page = 0; page < 2; page++)
        {
            game.WaitFor("WaitMark");
            game.WaitFor("Front/Touch").Tap();
        }
        game.WaitFor("ButtonLog").Tap();
        FramesUntil(static () =>
            Scenes.Find("LogText")?.Need<Label>().Text.Contains("よるの こと。\n\n【くるりん】\n") == true
        );
        game.WaitFor("ButtonLogClose").Tap();
        game.WaitFor("ButtonExit").Tap();
        game.WaitFor("Back").Tap();
        game.WaitForScene("DeveloperMenu");
    }

    [Fact]
    public void Neither_confetti_nor_an_open_log_outlasts_its_story()
    {
        using var game = TestGame.Start(scene: "Story");
        SharedSettings.Current = SharedSettings.Current with
        {
            ScriptServer = Serve("---Setup\n---Main\n[event cheer]やったね。[w]").Address,
        };
        Begin(game);
        game.WaitForText("やったね。");
        game.WaitFor("WaitMark");
        Assert.NotNull(TestGame.Find("Cheer"));
        game.WaitFor("ButtonExit").Tap();
        game.WaitFor("ButtonLog").Tap();
        FramesUntil(static () => TestGame.Find("StageView") is null);

        SharedSettings.Current = SharedSettings.Current with
        {
            ScriptServer = Serve("---Setup\n---Main\nつぎの おはなし。[w]").Address,
        };
        Begin(game);
        game.WaitForText("つぎの おはなし。");
        Assert.Null(TestGame.Find("Cheer"));
    }

    [Fact]
    public void A_story_begins_behind_the_bare_curtain_and_the_cover_comes_back_after_it()
    {
        using var game = TestGame.Start(scene: "Story");
        game.WaitFor("ButtonMenu").Tap();
        game.WaitFor("ButtonReload").Tap();
        FramesUntil(static () => TestGame.Find("Menu") is null);
        Assert.Null(TestGame.Find("CoverSign"));
        game.WaitFor("ButtonExit").Tap();
        game.WaitFor("CoverSign");
    }

    static FakeServer Serve(string story) => new() { Answer = FakeServer.Replying(story) };

    static void Begin(TestGame game)
    {
        game.WaitFor("ButtonMenu").Tap();
        game.WaitFor("ButtonReload").Tap();
        game.WaitFor("StageView");
    }

    /// <summary>Taps on until the cover is back, and gives the backgrounds that have come and what was said last.</summary>
    static (HashSet<string> Pictures, string LastText) Read(TestGame game, string[] choices, bool skips)
    {
        var (pictures, lastText, next) = (new HashSet<string>(), "", 0);
        while (TestGame.Find("StageView") is not null)
        {
            pictures.UnionWith(Scenes.Get<ScriptResourceManager>()!.ImageBGDict.Keys);
            lastText = Scenes.Need("Serif").Need<Label>().Text;
            if (TestGame.Find("Link(Clone)") is not null)
                Choose(choices[next++]);
            else if (skips && !Scenes.Need("ToggleSkip").Need<Toggle>().IsOn && TestGame.CanTouch("ToggleSkip"))
                game.WaitFor("ToggleSkip").Tap();
            else if (TestGame.Find("WaitMark") is not null)
                game.WaitFor("Front/Touch").Tap();
            else
                Frames(1);
        }
        Assert.Equal(choices.Length, next);
        return (pictures, lastText);
    }

    static void Choose(string text)
    {
        var button = Scenes.ListShown().First(thing => thing.Get<Label>()?.Text == text).Parent!;
        ShownObject.Tap(button);
    }
}
