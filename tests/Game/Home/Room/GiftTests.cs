using Xunit;

namespace Game.Tests;

public sealed class GiftTests : RoomTest
{
    [Fact]
    public void The_days_gift_is_brought_shown_and_put_into_the_box()
    {
        Begin("regular");
        // Early enough for no friend's gift to be in the way.
        FreshStart.SetDate(Time.Date.Date.AddDays(1).AddHours(1));
        Game.GoHome(takesGift: false);
        var presents = Data.User.MailNum;

        Game.WaitForText(Data.UserGift.Message);
        Game.WaitForText($"× {Data.UserGift.Amount}");
        Assert.Equal(AppDefine.DisplayMode.GIFTS, Mode);
        Assert.Equal(0, Data.UserGift.Recieve);
        TapCenter();

        WaitForRoom();
        Assert.Equal(presents + 1, Data.User.MailNum);
        Assert.Equal(presents + 1, Game.Stored.Presents.Waiting.Count);
        Assert.Equal(1, Data.UserGift.Recieve);
    }

    [Fact]
    public void A_friends_gift_goes_first_survives_a_refusal_and_is_thanked_for_with_a_heart()
    {
        Begin("saver");
        FreshStart.SetDate(Time.Date.AddDays(1));
        Game.GoHome();
        TestGame.Pass(10);
        Assert.Equal(0, Data.UserGift.Recieve);

        Refuse("Room/openMysteryGift");
        TapGift("MysteryGift");
        CloseRefusal();
        WaitForRoom();
        TapGift("MysteryGift/Hint");
        Game.WaitForText($"{Time.Date:yyyy'/'MM'/'dd}");
        Game.WaitFor("ButtonHeart").Tap();
        Game.WaitFor("ButtonYes").Tap();
        Game.WaitForText("ハートを送りました");
        TapCenter();
        Game.WaitForText("59:");
        Assert.False(Game.Find<Button>("ButtonHeart").Interactable);
        TapCenter();

        Game.WaitForText(Data.UserGift.Message);
        Assert.Null(Scenes.Find("MysteryGift"));
        Assert.Empty(Game.Stored.Gifts.Waiting);
    }

    [Fact]
    public void The_tutorials_gift_comes_also_if_the_character_refuses_at_first()
    {
        Begin();
        Game.GoHome();
        TestGame.Pass(1);
        var first = RoomCharacterManager.Inst!.RoomCharacter1!;
        Data.UserGift.Recieve = 0;

        first.StopStateTransition();
        Room.CheckEggGift(isTutorialGift: true);
        Frames(5);
        first.RestartStateTransition();

        Game.WaitFor("ImageGift");
    }

    [Fact]
    public void The_tutorials_gift_is_brought_again_after_a_refusal()
    {
        Begin();
        Game.GoHome();
        (Data.User.TutorialStep, Data.UserGift.Recieve) = (80, 0);
        Refuse("Room/setGiftRecieved");

        Room.CheckEggGift(isTutorialGift: true);
        CloseRefusal();
        Game.WaitFor("ImageGift");
        TapCenter();

        WaitForRoom();
        TestGame.Pass(1);
        Assert.Equal(1, Data.UserGift.Recieve);
        Assert.Null(TestGame.Find("ButtonMenu"));
    }

    [Fact]
    public void A_gift_that_waited_through_a_visit_is_brought_by_the_players_own_character()
    {
        Begin();
        Game.GoHome();
        TestGame.Pass(1);
        var home = HomeManager.Inst!;
        var visit = home.Start(home.InitRoom(RoomController.RoomMode.FRIEND_ROOM, RoomOf(Data.FriendDataList[0])));
        FramesUntil(() => visit.HasEnded);
        Data.UserGift.Recieve = 0;
        Room.CheckEggGift(isTutorialGift: false);
        TestGame.Pass(5);

        TapCenter();

        Game.WaitFor("ImageGift");
        Assert.Equal(RoomController.RoomMode.SELF_ROOM, Room.CurrentRoomMode);
    }

    [Fact]
    public void Each_new_action_is_told_once_and_an_unknown_level_is_passed_over()
    {
        Begin();
        Game.GoHome();
        Data.IntimacyUpActionReleaseCharacterList = new() { [1027] = [7, 2], [1001] = [3] };

        Room.ReleaseActionNotification();
        Room.ReleaseActionNotification();
        Game.WaitForText($"{Data.GetCharacterData(1027)!.Name}と仲良しになったよ");
        TapCenter();
        Game.WaitForText($"{Data.GetCharacterData(1001)!.Name}と親友になったよ");
        TapCenter();

        WaitForRoom();
        Assert.Empty(Data.IntimacyUpActionReleaseCharacterList);
    }

    [Fact]
    public void A_bonus_is_shown_beside_the_gift()
    {
        Begin();
        Game.GoHome();

        new HomeDialog().Open<OpenGiftDialog>(
            OpenGiftDialog.DoublePath,
            static dialog =>
            {
                dialog.SetContent(
                    new()
                    {
                        ObjectType = 2,
                        Amount = 300,
                        Message = "いいこに してたから もらったの",
                    }
                );
                dialog.SetSecondContent(
                    new()
                    {
                        ObjectType = 6,
                        ObjectID = 103,
                        Amount = 1,
                        Message = "ケーキの おれいだよ",
                    }
                );
            },
            "ギフト"
        );

        Assert.Equal("コイン", Game.Find<Label>("BoxTitle").Text);
        Assert.Equal("アイテム", Game.Find<Label>("BoxTitle2").Text);
        Assert.Equal("× 1", Game.Find<Label>("TextAmount2").Text);
        TestGame.Pass(1);
        TapCenter();
    }

    static RoomData RoomOf(FriendData friend) =>
        new()
        {
            UserID = friend.UserID,
            Name = friend.Name,
            MainCharacterID = friend.MainCharacterID,
            SubCharacterID = friend.SubCharacterID,
            FurnitureID = Data.GetUserFurniturePositionData(1)!.FurnitureID,
        };

    void TapGift(string part) => ShownObject.Touch(PointOf(Game.Find<BoxCollider>(part).Object));
}
