using Xunit;

namespace Game.Tests;

public sealed class RoomLifeTests : RoomTest
{
    [Fact]
    public void The_next_place_is_the_first_free_one_on_the_floor_a_little_off_its_middle()
    {
        Begin();
        Game.GoHome();
        Room.InitRoomPlaces();
        var places = Room.RoomPlaces;
        Assert.Equal(19, places.Length);
        Assert.Same(places[0], Room.NextPositionSelector(places[4]));

        places[0].Occupied = places[1].Occupied = true;
        var next = Room.NextPositionSelector(places[0]);

        Assert.Same(places[2], next);
        Assert.False(next.Occupied);
        Assert.InRange(next.DetailPosition.X, 1, 1.2f);
        Assert.InRange(next.DetailPosition.Z, -34, -28);
    }

    [Fact]
    public void The_characters_greet_after_five_minutes_but_not_behind_another_screen()
    {
        Begin();
        Game.GoHome();
        var longAgo = Data.LastGreetingTime = Data.ServerTime.AddMinutes(-6);
        HomeManager.Inst!.ChangeDisplayMode(AppDefine.DisplayMode.MENU);
        TestGame.Pass(1);
        Assert.Equal(longAgo, Data.LastGreetingTime);

        HomeManager.Inst.ChangeDisplayMode(AppDefine.DisplayMode.ROOM);
        Frames(2);
        var greeted = Data.LastGreetingTime;
        TestGame.Pass(1);

        Assert.True(greeted > longAgo.AddMinutes(5));
        Assert.Equal(greeted, Data.LastGreetingTime);
    }

    [Fact]
    public void One_stranger_comes_greets_in_sight_and_goes()
    {
        Begin();
        Game.GoHome();
        var resources = CharacterResourceManager.Inst;

        Room.ShowUnknownVisitor();
        Room.ShowUnknownVisitor();
        FramesUntil(() => resources.FeatureCharacter.Exists());
        FramesUntil(() => resources.FeatureCharacter!.Place.Position.X > 2);
        FramesUntil(() => MathF.Abs(resources.FeatureCharacter!.Place.Position.X) < 1);

        Assert.Equal(1, Room.Object.GetAll<CharacterController>().Count(IsStranger));
        Assert.InRange(Room.RoomCamera.ToScreen(resources.FeatureCharacter!.Place.Position).Y, 0, Screen.Height);
        FramesUntil(() => !resources.FeatureCharacter.Exists());

        static bool IsStranger(CharacterController character) =>
            character.CharacterType == CharacterController.Type.UNKKNOW_VISITOR;
    }

    [Fact]
    public void A_friends_room_has_its_own_buttons_one_candy_and_a_way_back()
    {
        Begin("regular");
        Game.GoHome();
        var (home, friend) = (HomeManager.Inst!, Data.FriendDataList.Find(static friend => friend.UserID == 1)!);
        var room = new RoomData
        {
            UserID = friend.UserID,
            Name = friend.Name,
            MainCharacterID = friend.MainCharacterID,
            SubCharacterID = friend.SubCharacterID,
            FurnitureID = [0, 51001, 52006, 53006, 54006, 55006, 56006, 57006, 58006],
            canGiveSweets = true,
        };

        var visit = home.Start(home.InitRoom(RoomController.RoomMode.FRIEND_ROOM, room));
        FramesUntil(() => visit.HasEnded);
        Game.WaitForText(friend.Name);
        Game.WaitFor("ButtonSweets").Tap();
        TestGame.Pass(0.5f);
        Assert.True(Game.Find<SphereCollider>("candy").Enabled);
        Assert.False(Game.Find<SphereCollider>("cake").Enabled);
        Game.WaitFor("ButtonLeft").Tap();
        Game.WaitFor("Header");
        Game.WaitFor("ButtonNo").Tap();
        TapCenter();

        FramesUntil(static () => Room.CurrentRoomMode == RoomController.RoomMode.SELF_ROOM);
        WaitForRoom();
        Game.WaitFor("Header");
        Assert.Equal((52005, Data.User.UserID), (Shown(FurnitureSlot.Wall), Room.RoomOwnerID));
    }

    [Theory]
    [InlineData(false, false, "")]
    [InlineData(false, true, "TextImage1")]
    [InlineData(true, true, "TextImage2")]
    public void The_list_for_a_copy_has_one_warning_at_most(bool hasUnsold, bool hasTooFewCoins, string warning)
    {
        Begin();
        Game.GoHome();
        var fullRoom = Data.UserFurnitureDataList.Skip(1).Take(7).Select(static piece => piece.Name);

        Prompt.Open<FurnitureCopyListDialog>(FurnitureCopyListDialog.PATH, DialogManager.DialogType.YES_NO, dialog =>
            dialog.SetContent(string.Join('\n', fullRoom), 56000, hasUnsold, hasTooFewCoins)
        );

        Game.WaitForText("56000");
        Assert.Equal(warning, TestGame.Find("TextImage1")?.Name + TestGame.Find("TextImage2")?.Name);
        Game.WaitFor("ButtonNo").Tap();
    }
}
