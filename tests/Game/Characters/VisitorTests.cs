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
        var (hearts, best) = (Data.User.AP, _game.Stored.Scores.Best);
        TapVisitor(friend);
        _game.WaitForText($"{friend.Name}");
        _game.WaitFor("TrialPlayButton").Tap();
        LoopTests.Play(_game);
        _game.WaitFor("TrialNotice");
        Assert.Equal(best, _game.Stored.Scores.Best);
        LoopTests.LeaveResult(_game, "ButtonNo");
        _game.WaitForRoom();

        Assert.Equal(1027, CharacterResourceManager.Inst.MainCharacter!.CharacterID);
        Assert.Equal(1001, CharacterResourceManager.Inst.SubCharacter!.CharacterID);
        LivingRoom.CheckResidents();
    }

    [Fact]
    public void Without_the_servers_word_there_is_no_trial()
    {
        _game.Server!.Trouble = new Server.Trouble
        {
            Command = "Friend/getFriendCharacterData",
            Refusal = new Server.Commands.CommandFailure(206, "こわれています"),
        };
        TapVisitor(Data.FriendDataList[0]);
        _game.WaitFor("PanelDialog/ButtonClose").Tap();
        Assert.False(_game.Find<Button>("TrialPlayButton").Interactable);
        _game.CloseDialog<FriendCharacterDialog>();
        LoopTests.AssertInRoom(_game);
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
