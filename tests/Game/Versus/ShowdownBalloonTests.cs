using System.Numerics;
using Xunit;

namespace Game.Tests;

public sealed class ShowdownBalloonTests : RoomTest
{
    const string Balloon = "ShowdownBalloon";
    const int NewLeader = 1010;

    static readonly DateTime Friday = new(2026, 5, 22, 12, 0, 0);

    [Fact]
    public void The_balloon_floats_over_the_first_character_and_stays_where_it_is_during_a_visit()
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

        var balloon = Scenes.Need(Balloon);
        Room.VisitFriend(Data.FriendDataList[0].UserID);
        Game.WaitFor("FriendRoomBanner");
        var place = balloon.Place.Position;
        TestGame.Pass(3);
        Assert.True(balloon.IsShown);
        // It only bobs.
        Assert.InRange(Vector3.Distance(place, balloon.Place.Position), 0, 0.1f);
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
