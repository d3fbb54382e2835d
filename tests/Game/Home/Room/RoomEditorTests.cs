using System.Numerics;
using Xunit;

namespace Game.Tests;

public sealed class RoomEditorTests : RoomTest
{
    /// <summary>Where a finger finds each slot of the first set while the room is raised.</summary>
    internal static readonly Dictionary<FurnitureSlot, Vector2> Points = new()
    {
        [FurnitureSlot.Wall] = new(330, 800),
        [FurnitureSlot.WallDecoration] = new(140, 1180),
        [FurnitureSlot.FurnitureLeft] = new(148, 700),
        [FurnitureSlot.FurnitureRight] = new(640, 700),
        [FurnitureSlot.Floor] = new(60, 565),
        [FurnitureSlot.Carpet] = new(360, 490),
        [FurnitureSlot.Oenament] = new(584, 890),
    };

    [Fact]
    public void Each_slot_is_found_by_a_tap_and_takes_another_piece()
    {
        OpenEditor("veteran");

        foreach (var slot in Points.Keys.Reverse())
            Put(slot, set: 7);
        Decide();

        WaitForRoom();
        int[] forest = [51001, 52007, 53007, 54007, 55007, 56007, 57007, 58007];
        Assert.Equal(forest, Game.Stored.Rooms[0]);
        Assert.All(Points.Keys, static slot => Assert.Equal(IdOf(slot, 7), Shown(slot)));
        Assert.Equal(Vector3.Zero, FurnitureManager.Inst!.HomeRoom.Place.Position);
        Assert.Equal(CharacterController.State.JOY, RoomCharacterManager.Inst!.RoomCharacter1!.CurrentState);
    }

    [Fact]
    public void A_tapped_piece_blinks_and_one_picked_in_its_place_keeps_its_colours()
    {
        OpenEditor("veteran");
        ShownObject.Touch(Points[FurnitureSlot.Wall]);
        FramesUntil(() => ColorOf(FurnitureSlot.Wall).B < 0.7f);
        Put(FurnitureSlot.Wall, set: 8);
        for (var frames = 0; frames < 60; frames++, Frame())
            Assert.Equal(Color.White, ColorOf(FurnitureSlot.Wall));

        static Color ColorOf(FurnitureSlot slot) => FurnitureManager.Inst![slot]!.Need<SpriteRenderer>().Color;
    }

    [Fact]
    public void An_edit_of_another_room_is_saved_too()
    {
        OpenEditor("veteran");
        TurnTo("ButtonIncrement");
        Put(FurnitureSlot.Wall, set: 8);
        TapCenter();
        TurnTo("ButtonDecrement");
        Assert.Equal(52005, Shown(FurnitureSlot.Wall));
        TapCenter();

        WaitForRoom();
        Assert.Equal((1, 52008), (Game.Stored.Room, Game.Stored.Rooms[1][1]));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_edit_that_is_given_up_or_refused_leaves_the_stored_room(bool isGivenUp)
    {
        OpenEditor("veteran");
        Put(FurnitureSlot.FurnitureRight, set: 6);

        if (isGivenUp)
        {
            Game.WaitFor("ButtonLeft").Tap();
            Game.WaitFor("ButtonYes").Tap();
        }
        else
        {
            Refuse("Furniture/saveFurniture");
            Decide();
            CloseRefusal();
        }

        WaitForRoom();
        FramesUntil(static () => Shown(FurnitureSlot.FurnitureRight) == 55005);
        Assert.Equal(55005, Game.Stored.Rooms[0][4]);
        Assert.True(FurnitureManager.Inst![FurnitureSlot.Oenament]!.IsShown);
    }

    [Fact]
    public void An_edit_that_lay_open_overnight_is_kept()
    {
        OpenEditor("saver");
        Put(FurnitureSlot.Carpet, set: 8);
        TapCenter();
        TurnTo("ButtonIncrement");
        Game.WaitFor("ReleaseRoomDialog");
        NewDayTests.ComeBackTomorrow();
        Game.WaitForRoom();
        Assert.Equal((57008, 57008), (Game.Stored.Rooms[0][6], Shown(FurnitureSlot.Carpet)));
    }

    [Fact]
    public void An_edit_is_kept_when_the_bingo_card_leads_out_of_the_editor()
    {
        OpenEditor("saver");
        Put(FurnitureSlot.Carpet, set: 8);
        Game.WaitFor("ButtonRight").Tap();
        Game.WaitFor("Offer52006").Tap();
        Game.WaitFor("DialogRoot2/ButtonBuy").Tap();
        Answer("購入しますか？", "ButtonYes");

        FramesUntil(static () => Scenes.Get<BingoDialog>() is not null && TestGame.CanTouch("ButtonCenter"));
        Game.WaitFor("Cell1").Tap();
        FramesUntil(static () => Scenes.Get<CharacterDialog>() is not null);
        Assert.Equal((57008, 57008), (Game.Stored.Rooms[0][6], Shown(FurnitureSlot.Carpet)));
    }

    [Fact]
    public void A_second_and_a_third_room_are_bought_and_moved_into()
    {
        OpenEditor("saver");
        var left = Data.UserSecondCoin.Total - 2 * RoomSelectDialog.COIN_RELEASE_ROOM;
        foreach (var room in (int[])[2, 3])
        {
            TurnTo("ButtonIncrement");
            Game.WaitFor("ReleaseRoomDialog");
            TapCenter();
            Game.WaitFor("ButtonYes").Tap();
            Game.WaitForText($"ルーム{room}を開放しました");
            TapCenter();
        }
        Assert.Equal(3, Game.Find<PagingScrollRect>("PagingScrollView").PageMax);
        TapCenter();

        WaitForRoom();
        Assert.Equal((3, 3, left), (Game.Stored.Room, Game.Stored.Rooms.Count, Game.Stored.Coins.Total));
        Assert.Equal(left, Data.UserSecondCoin.Total);
    }

    [Fact]
    public void With_no_more_than_the_price_the_coin_shop_is_offered_and_paging_back_restores_the_buttons()
    {
        OpenEditor("saver");
        Data.UserSecondCoin.Total = RoomSelectDialog.COIN_RELEASE_ROOM;
        HomeManager.Inst!.HeaderController.Refresh();
        TurnTo("ButtonIncrement");
        Assert.Null(TestGame.Find("ButtonLeft"));
        TapCenter();
        Game.WaitForText("コインが不足しています");
        Game.WaitFor("ButtonNo").Tap();

        TurnTo("ButtonIncrement");
        Game.WaitFor("ButtonLeft");
        TapCenter();
        WaitForRoom();
    }

    [Fact]
    public void A_long_tap_explains_a_piece_without_picking_it_and_a_pick_takes_its_new_mark()
    {
        OpenEditor("saver");
        ShownObject.Touch(Points[FurnitureSlot.Carpet]);
        TestGame.Pass(0.5f);
        var point = ShownObject.PointToTouch(TestGame.Find("Button57008")!)!.Value;

        Input.Press(point);
        Game.WaitForText(Data.GetUserFurnitureData(57008)!.Detail);
        Input.Release(point);
        TapCenter();
        Assert.Equal(57005, Shown(FurnitureSlot.Carpet));

        Game.WaitFor("ImageNew");
        Game.WaitFor("Button57008").Tap();
        FramesUntil(static () => !NetManager.Inst.IsLoading);
        Assert.Null(TestGame.Find("ImageNew"));
        Assert.DoesNotContain(57008, Game.Stored.NewFurniture);
    }

    [Fact]
    public void The_lesson_is_learnt_also_by_a_player_who_keeps_the_old_carpet()
    {
        OpenEditorBeforeItsLesson();

        // Whatever is tapped stands for the carpet.
        ShownObject.Touch(Points[FurnitureSlot.Wall]);
        Game.WaitFor("Button57005").Tap();
        Decide();

        WaitForRoom();
        Assert.Equal(140, Game.Stored.TutorialStep);
    }

    [Fact]
    public void An_edit_before_the_lesson_is_kept_overnight_too()
    {
        OpenEditorBeforeItsLesson();
        Put(FurnitureSlot.Carpet, set: 6);
        NewDayTests.ComeBackTomorrow();
        Assert.Equal(57006, Game.Stored.Rooms[0][6]);
    }

    static int IdOf(FurnitureSlot slot, int set) => 50_000 + 1000 * (int)slot + set;

    void OpenEditor(string player)
    {
        Begin(player);
        Game.GoHome();
        Game.WaitFor("ButtonFurniture").Tap();
        Game.WaitForText("ルーム選択中");
        TestGame.Pass(0.5f);
    }

    /// <summary>As a shortcut on the bingo card does, after the play that has brought the third level.</summary>
    void OpenEditorBeforeItsLesson()
    {
        Begin();
        Game.GoHome();
        Game.Prepare(
            new()
            {
                Name = "ひとつ",
                TutorialStep = 130,
                Level = 3,
            }
        );
        (Data.User.TutorialStep, Data.User.LV) = (130, 3);
        HomeManager.Inst!.HeaderController.Refresh();
        HomeManager.Inst!.FooterController.OnFurnitureButton();
        Game.WaitForText("ルーム選択中");
    }

    void TurnTo(string arrow)
    {
        Game.WaitFor(arrow).Tap();
        TestGame.Pass(1);
    }

    void Put(FurnitureSlot slot, int set)
    {
        ShownObject.Touch(Points[slot]);
        Game.WaitFor($"Button{IdOf(slot, set)}").Tap();
        FramesUntil(() => Shown(slot) == IdOf(slot, set));
    }

    /// <summary>From the furniture back to the rooms, and out.</summary>
    void Decide()
    {
        TapCenter();
        Game.WaitForText("ルーム選択中");
        TapCenter();
    }
}
