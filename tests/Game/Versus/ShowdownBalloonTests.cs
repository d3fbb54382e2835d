using System.Numerics;
using Xunit;

namespace Game.Tests;

public sealed class ShowdownBalloonTests : RoomTest
{
    const string Balloon = "ShowdownBalloon";
    const int NewLeader = 1010;

    static readonly DateTime Friday = new(2026, 5, 22, 12, 0, 0);

    [Fact]
    public void The_balloon_shows_only_over_the_first_character_of_the_own_room()
    {
        Begin("veteran", Friday);
        Game.GoHome();
        AssertOverFirstCharacter();

        Game.OpenList();
        AssertAway();
        Game.OpenDetail(NewLeader);
        Game.WaitFor("ButtonSetMain").Tap();
        Game.WaitForText("設定しました");
        Game.CloseDialog<CharacterDetailDialog>();
        AssertAway();
        Game.WaitFor("ButtonLeft").Tap();
        AssertOverFirstCharacter();
        Assert.Equal(NewLeader, LivingRoom.First.CharacterID);

        Game.WaitFor("ButtonFurniture").Tap();
        AssertAway();
        TapCenter();
        AssertOverFirstCharacter();

        Room.VisitFriend(Data.FriendDataList[0].UserID);
        Game.WaitFor("FriendRoomBanner");
        AssertAway();
        TapCenter();
        AssertOverFirstCharacter();
    }

    static void AssertAway()
    {
        TestGame.Pass(3);
        Assert.False(Scenes.Need(Balloon).IsShown);
    }

    void AssertOverFirstCharacter()
    {
        TestGame.Pass(4);
        WaitForRoom();
        var balloon = Scenes.Need(Balloon);
        Assert.InRange(Vector3.Distance(balloon.Parent!.Place.Position, LivingRoom.First.Place.Position), 1, 4);
        // A visitor's mark may be passing before it.
        FramesUntil(() => Physics.Cast(Room.RoomCamera.RayThrough(PointOf(balloon)), Layer.Room)?.Object == balloon);
        ShownObject.Touch(PointOf(balloon));
        Game.WaitForText("おうえんちゅう");
        Game.CloseDialog<ShowdownDialog>();
    }
}
