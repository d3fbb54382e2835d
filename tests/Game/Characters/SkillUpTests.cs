using Xunit;
using static Game.Tests.CharacterScreens;

namespace Game.Tests;

public sealed class SkillUpTests
{
    [Theory]
    [InlineData(0, 50, 9, 1, 1, 1.5f)]
    [InlineData(50, 100, 9, 9, 3, 3f)]
    [InlineData(100, 100, 1, 9, 1, 2.5f)]
    [InlineData(100, 100, 9, -1, 0, 2f)]
    [InlineData(300, 100, 9, 1, 0, 3f)]
    public void A_plan_takes_no_more_tickets_than_there_are_and_the_last_level_needs(
        int exp,
        int ticketEXP,
        int tickets,
        int wanted,
        int taken,
        float level
    )
    {
        // The table of experience goes one level further than the skill does.
        var character = new CharacterData { SkillEXP = exp };
        foreach (var (index, begin) in ((int[])[0, 100, 300, 700]).Index())
            character.SkillEXPDict[index + 1] = new() { LV = index + 1, EXP = begin };
        character.ActiveSkillStatusDict = Enumerable
            .Range(1, 3)
            .ToDictionary(lv => lv, _ => new ActiveSkillStatusData());

        var plan = new SkillUpPlan(character, tickets, ticketEXP) { UseTicketAmount = wanted };

        Assert.Equal((taken, level), (plan.UseTicketAmount, plan.AfterLVRatio));
    }

    [Fact]
    public void Tickets_raise_a_skill_as_previewed_until_none_is_left()
    {
        using var game = TestGame.Start(player: "regular");
        game.GoHome();
        game.OpenList();
        game.WaitFor("ButtonSubDetail").Tap();
        game.WaitFor("ButtonReinforce").Tap();
        var plus = game.WaitFor("Tickets/ButtonIncrement").Tap();
        game.WaitFor("Tickets/ButtonDecrement").Tap();
        Assert.False(game.Find<Button>("ButtonYes").Interactable);

        Input.Press(plus);
        TestGame.Pass(0.75f);
        Assert.Equal("2", game.TextOf("TextTicketCount"));
        TestGame.Pass(1);
        Input.Release(plus);
        TestGame.Pass(0.5f);
        Assert.Equal("4", game.TextOf("TextTicketCount"));
        var curve = TestGame.Tables.Levels.Skill;
        var exp = curve[1] + 4 * TestGame.Tables.Levels.ExpPerSkillTicket;
        var level = curve.Count(begin => begin <= exp);
        Assert.Equal(("2/5", "skillboard_00007_02"), SkillIn(game, "Before"));
        Assert.Equal(($"{level}/5", $"skillboard_00007_0{level}"), SkillIn(game, "After"));
        var previewed = game.TextOf("After/TextLeaderSkillDetail");

        game.WaitFor("ButtonYes").Tap();
        game.WaitFor("ButtonSkip");
        game.WaitFor("Finish");
        Assert.Equal(level, game.Find<BigNumber>("SpriteFontSkillLV").Value);
        game.CloseDialog<SkillUpResultDialog>();
        Assert.Equal(exp, game.Stored.Find(1001)!.SkillExp);
        Assert.Equal(($"{level}/5", $"skillboard_00007_0{level}"), SkillIn(game, "Sheet"));
        Assert.Equal(previewed, game.TextOf("Sheet/TextLeaderSkillDetail"));

        game.WaitFor("ButtonReinforce").Tap();
        game.WaitForText("持っていません");
        Assert.Null(Scenes.Get<SkillUpDialog>());
    }

    [Fact]
    public void A_refused_skill_up_is_not_celebrated_and_a_granted_one_can_be_skipped()
    {
        using var game = TestGame.Start(player: "regular");
        game.GoHome();
        game.OpenList();
        game.WaitFor("ButtonMainDetail").Tap();
        ChooseOneTicket();
        game.TapRefused("ButtonYes", "Character/skillUpResult");
        Assert.Null(Scenes.Get<SkillUpResultDialog>());

        ChooseOneTicket();
        game.WaitFor("ButtonYes").Tap();
        game.WaitFor("ButtonSkip");
        Scenes.Get<SkillUpResultDialog>()!.OnButtonSkip();
        Frames(2);
        Assert.True(Shows("Finish") && !Shows("ButtonSkip"));

        void ChooseOneTicket()
        {
            game.WaitFor("ButtonReinforce").Tap();
            game.WaitFor("Tickets/ButtonIncrement").Tap();
        }
    }

    [Fact]
    public void Every_character_fits_its_page_and_has_a_picture_for_each_level_of_its_skill()
    {
        using var game = TestGame.Start(player: "veteran");
        game.GoHome();
        game.OpenList();
        foreach (var character in Common.Inst.Data.CharacterDataList)
        {
            Scenes.Get<CharacterDialog>()!.OpenDetailDialog(character.ID);
            game.WaitFor("ImageEXPMax");
            Assert.False(Shows("ButtonReinforce") || Shows("ButtonReleaseLV"));
            for (var level = 1; level <= character.SkillMaxLV; level++)
            {
                var picture = $"skillboard_{character.SkillID:00000}_0{level}";
                game.Find<SkillPanel>("Skill").Show(character, level);
                FramesUntil(() => SkillIn(game, "Sheet").Picture == picture);
            }
            game.WaitFor("ButtonChangeInfo").Tap();
            TestGame.Pass(0.3f);
            game.CloseDialog<CharacterDetailDialog>();
        }
    }

    static (string Level, string? Picture) SkillIn(TestGame game, string panel) =>
        (game.TextOf($"{panel}/TextSkillLV"), game.Find<Image>($"{panel}/ImageSkillBoard").Sprite?.Name);
}
