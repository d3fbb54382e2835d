using System.Numerics;
using Xunit;

namespace Game.Tests;

public sealed class GuidedStepsTests
{
    [Fact]
    public void A_new_player_is_led_from_the_welcome_into_the_free_game()
    {
        using var game = TestGame.StartTutorial(step: 0);
        GuidedPlayer.FollowHome();
        // The page on help, the notice board, both sides of the regular login card, and the bingo card.
        Assert.Equal(5, game.WaitForRoom());
        Assert.Equal(130, game.Stored.TutorialStep);
    }

    /// <summary>Closed as soon as each step begins, which is right after the one before was saved.</summary>
    [Fact]
    public void The_game_can_be_closed_at_every_step_and_nothing_is_lost_or_given_twice()
    {
        using var game = TestGame.StartTutorial(step: 0);
        var (items, sweets) = (game.Stored.Items, game.Stored.Sweets);
        foreach (var step in (int[])[10, 20, 30, 40, 50, 60, 70, 80, 100, 110, 120])
        {
            GuidedPlayer.FollowTo(step);
            game.Restart();
            game.WaitFor("Button_ui_title_start").Tap();
        }
        GuidedPlayer.FollowHome();
        game.WaitForRoom();
        var stored = game.Stored;
        Assert.Equal((130, 3), (stored.TutorialStep, stored.Characters.Count));
        const int Ticket = AppDefine.TICKET_ID_SWEETS_GACHA;
        Assert.Equal(items[Ticket] - 1, stored.Items[Ticket]);
        Assert.Equal(sweets[AppDefine.SWEETS_CANDY_ID] - 1, stored.Sweets[AppDefine.SWEETS_CANDY_ID]);
        Assert.Equal([101, 102, 103, 104, 105, 106], stored.Missions.Cleared.Order());
    }

    [Fact]
    public void A_step_that_the_server_refuses_to_save_begins_anew()
    {
        using var game = TestGame.StartTutorial(step: 60);
        game.RefuseOnce("Home/setTutorialStep");
        GuidedPlayer.FollowUntil(static () => SceneChanger.Inst.IsLoading);
        Assert.Equal(60, game.Stored.TutorialStep);
        GuidedPlayer.FollowTo(70);
    }

    [Fact]
    public void A_save_for_which_the_game_is_out_of_date_leads_to_the_title()
    {
        using var game = TestGame.StartTutorial(step: 60);
        game.RefuseOnce("Home/setTutorialStep", (int)ResultCode.MASTER_DATA_VERSION_UP);
        GuidedPlayer.FollowUntil(static () => SceneChanger.Inst.IsLoading);
        game.WaitForScene("Title");
    }

    /// <summary>The dancers would take no sweet, and bring no gift.</summary>
    [Fact]
    public void While_sweets_are_taught_nobody_calls_to_the_ring_dance()
    {
        using var game = TestGame.StartTutorial(step: 70);
        GuidedPlayer.FollowUntil(static () => Scenes.Get<GuideDialog>() is not null);
        var residents = RoomCharacterManager.Inst!.Residents;
        residents.ForEach(static one => one.RestartStateTransitionWithSpecifcState(CharacterController.State.DANCE));
        TestGame.Pass(2);
        Assert.DoesNotContain(residents, static one => one.CurrentState == CharacterController.State.TURNING_AROUND);
    }

    /// <summary>The light beats with its button.</summary>
    [Fact]
    public void In_the_first_draw_a_tap_on_the_rim_of_the_light_leads_to_no_other_box()
    {
        using var game = TestGame.StartTutorial(step: 100);
        GuidedPlayer.FollowUntil(static () => GachaManager.Inst is not null && Scenes.Get<GuideDialog>() is not null);
        var box = game.TextOf("ImageBoard/Title");
        var neighbour = GachaManager.Inst!.ButtonSwitchR.Object;
        var edge = neighbour.Place.ToWorldPoint(new Vector3(neighbour.Place.Rect.X + 0.5f, 0, 0));
        var seen = Camera.Showing(neighbour)!.ToScreen(edge);
        ShownObject.Hammer(new(seen.X, seen.Y), seconds: 3);
        Assert.Equal(box, game.TextOf("ImageBoard/Title"));
    }

    [Fact]
    public void A_list_that_was_turned_to_a_page_without_anybody_to_choose_turns_back()
    {
        using var game = TestGame.StartTutorial(step: 110);
        GuidedPlayer.FollowUntil(static () => Scenes.Get<CharacterDialog>() is not null);
        TestGame.Pass(2);
        Scenes.Get<CharacterDialog>()!.OnButtonIncrement();
        TestGame.Pass(1);
        GuidedPlayer.FollowTo(120);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_third_level_opens_the_editor_with_a_lesson(bool isPlayTappedBefore)
    {
        using var game = TestGame.StartTutorial(step: 130, level: 3);
        if (isPlayTappedBefore)
            HomeManager.Inst!.FooterController.OnPlayButton();
        GuidedPlayer.FollowTo(140);
        game.WaitForRoom();
        Assert.Equal(140, game.Stored.TutorialStep);
    }

    [Fact]
    public void A_shop_that_opens_late_does_not_lie_below_the_lesson_on_the_room()
    {
        ErrorCheck.AllowError("NetworkAccess failed. <Timeout>");
        using var game = TestGame.StartTutorial(step: 130, level: 3);
        using (new HeldReplies())
        {
            // The latest of all: it also asks for the store's prices.
            HomeManager.Inst!.HeaderController.OnShopFirstButton();
            GuidedPlayer.FollowUntil(static () => HomeManager.Inst!.TutorialManager.IsRoomTutorialPlaying);
        }
        GuidedPlayer.FollowTo(140);
    }

    [Fact]
    public void A_night_in_the_editors_lesson_begins_it_anew()
    {
        using var game = TestGame.StartTutorial(step: 130, level: 3);
        FramesUntil(static () => FurnitureManager.Inst?[FurnitureSlot.Carpet] is not null);
        var before = Carpet();
        GuidedPlayer.FollowUntil(() => Carpet() != before);
        NewDayTests.ComeBackTomorrow();
        Assert.Equal(130, game.Stored.TutorialStep);
        GuidedPlayer.FollowTo(140);

        static string? Carpet() => FurnitureManager.Inst![FurnitureSlot.Carpet]!.Need<SpriteRenderer>().Sprite?.Name;
    }

    [Theory]
    [MemberData(nameof(RestlessTests.Seeds), MemberType = typeof(RestlessTests))]
    public void A_restless_finger_comes_through_as_well(int seed)
    {
        // The lessons take the finger much longer than all that follows.
        using var game = TestGame.StartTutorial(step: seed % 4 == 0 ? 0 : 60);
        var finger = new RestlessFinger(game, seed);
        finger.RunUntil(static () => Common.Inst.Data.User.TutorialStep >= 130, maxMoves: 5000);
        finger.Run(rounds: 1);
    }
}
