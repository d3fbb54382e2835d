using System.Numerics;
using Xunit;
using static Game.Tests.CharacterScreens;

namespace Game.Tests;

/// <summary>The screen of the friend's character that visits the room.</summary>
public sealed class VisitorTests : IDisposable
{
    readonly TestGame _game = TestGame.Start(player: "regular");

    public VisitorTests() => _game.GoHome();

    static DataAdapter Data => Common.Inst.Data;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_trial_is_led_by_the_visitor_and_ends_at_home_with_the_own_leader(bool isCompanionsTwin)
    {
        var friend = Data.FriendDataList.First(friend =>
            isCompanionsTwin ? friend.MainCharacterID == 1001 : Data.GetCharacterData(friend.MainCharacterID) is null
        );
        var (hearts, plays) = (Data.User.AP, _game.Stored.Scores.Plays);
        TapVisitor(friend);
        _game.WaitForText(friend.Name);
        _game.WaitFor("TrialPlayButton").Tap();
        _game.PlayRound(atGo: () => Assert.Equal(friend.MainCharacterID, LeaderOnBoard()));
        _game.WaitFor("TrialNotice");
        Assert.Equal((hearts - 1, plays), (_game.Stored.Hearts.Count, _game.Stored.Scores.Plays));
        _game.LeaveResult("ButtonNo");
        _game.WaitForRoom();

        Assert.Equal(1027, CharacterResourceManager.Inst.MainCharacter!.CharacterID);
        Assert.Equal(1001, CharacterResourceManager.Inst.SubCharacter!.CharacterID);
        LivingRoom.CheckResidents();
    }

    [Fact]
    public void Another_play_after_a_trial_is_led_by_the_own_leader()
    {
        TapVisitor(Data.FriendDataList[1]);
        _game.WaitFor("TrialPlayButton").Tap();
        _game.PlayRound();
        _game.LeaveResult("ButtonYes");
        _game.PlayRound(atGo: static () => Assert.Equal(1027, LeaderOnBoard()));
        Assert.Equal(1027, CharacterResourceManager.Inst.MainCharacter!.CharacterID);
    }

    [Fact]
    public void A_refused_visit_can_be_tried_again()
    {
        var friend = Data.FriendDataList[1];
        TapVisitor(friend);
        _game.TapRefused("GoToFriendRoom", "Friend/getFriendRoomData");
        _game.WaitFor("GoToFriendRoom").Tap();
        _game.WaitFor("FriendRoomBanner");
        Assert.Equal(friend.UserID, LivingRoom.Room.RoomOwnerID);
    }

    [Fact]
    public void Without_the_servers_word_there_is_no_trial()
    {
        _game.Server!.Trouble = new Server.Trouble
        {
            Command = "Friend/getFriendCharacterData",
            Refusal = new Server.Commands.CommandFailure(Server.Commands.ResultCode.BadValue, "こわれています"),
        };
        TapVisitor(Data.FriendDataList[0]);
        _game.WaitFor("PanelDialog/ButtonClose").Tap();
        Assert.False(_game.Find<Button>("TrialPlayButton").Interactable);
        _game.CloseDialog<FriendCharacterDialog>();
        _game.AssertInRoom();
        LivingRoom.CheckResidents();
    }

    void TapVisitor(FriendData friend)
    {
        (Data.VisitorID, Data.VisitorCharacterID) = (friend.UserID, friend.MainCharacterID);
        CharacterResourceManager.Inst.SaveResource();
        LivingRoom.Enter(RoomController.RoomMode.SELF_ROOM, roomData: null);
        LivingRoom.Pose(LivingRoom.Characters.FriendCharacter!, CharacterController.State.STAND, x: 0, z: -45);
        _game.WaitFor("FriendMarkIcon");
        var mark = LivingRoom.Room.RoomCamera.ToScreen(TestGame.Find("FriendMarkIcon")!.Place.Position);
        ShownObject.Touch(new Vector2(mark.X, mark.Y));
        _game.WaitFor("TrialPlayButton");
    }
}
