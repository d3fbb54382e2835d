using Xunit;

namespace Server.Tests;

public class FurnitureTests
{
    static readonly int[] FirstRoom = TestMaster.Data.FirstRoom();

    [Theory]
    [InlineData(2, 1, 52005, 501)]
    [InlineData(0, 1, 52005, 501)]
    [InlineData(1, 2, 52005, 501)]
    [InlineData(1, 1, 52007, 502)]
    [InlineData(1, 1, 53005, 502)]
    [InlineData(1, 1, 0, 0)]
    public async Task Only_open_rooms_are_saved_and_only_with_owned_pieces_in_their_slots(
        int shown,
        int rooms,
        int wall,
        int code
    )
    {
        await using var world = await TestWorld.Start();
        using var player = await world.Enter();

        var reply = await player.Try("Furniture/saveFurniture", Layouts(shown, [.. Enumerable.Repeat(wall, rooms)]));

        Assert.Equal(code, reply.Code);
        var stored = (await player.Send("Home/index")).Int("FURNITURE_POSITION_LIST.ROOM1.2");
        Assert.Equal(code == 0 ? wall : 52005, stored);
    }

    [Fact]
    public async Task Every_open_room_is_saved_and_one_of_them_shown()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs("veteran");

        await player.Send("Furniture/saveFurniture", Layouts(shown: 3, walls: [52006, 52007, 52008]));

        var home = await player.Send("Home/index");
        Assert.Equal(3, home.Int("USER.ROOM_ID"));
        Assert.Equal(
            [52006, 52007, 52008],
            [.. Enumerable.Range(1, 3).Select(room => home.Int($"FURNITURE_POSITION_LIST.ROOM{room}.2"))]
        );
    }

    [Theory]
    [InlineData("regular", "Furniture/releaseRoom", "", 503)]
    [InlineData("veteran", "Furniture/releaseRoom", "", 504)]
    [InlineData("regular", "Furniture/setIsNew", "FURNITURE_ID=52011", 502)]
    [InlineData("regular", "Furniture/saveRoomID", "ROOM_ID=2", 501)]
    [InlineData("regular", "Room/setCharacterIntimacyPoint", "CHARACTER_ID=1032&UP_TYPE=1", 302)]
    [InlineData("regular", "Room/setFriendCharacterIntimacyPoint", "CHARACTER_ID=1032&USER_ID=1&UP_TYPE=2", 302)]
    [InlineData("regular", "Room/giveFriendCandy", "CHARACTER_ID=1027&FRIEND_ID=1&FRIEND_MID=friend-mio", 302)]
    [InlineData("regular", "Room/touchFriendCharacter", "FRIEND_ID=99999", 302)]
    public async Task What_the_player_has_no_right_to_is_refused(string who, string command, string values, int code)
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs(who);

        Assert.Equal(code, (await player.Try(command, GameClient.Values(values))).Code);
    }

    /// <summary>Rooms that differ from a new player's in their walls.</summary>
    static (string, object)[] Layouts(int shown, int[] walls) =>
        [
            ("ROOM_ID", shown),
            ("ROOM_NUM", walls.Length),
            .. walls.SelectMany(
                (wall, room) =>
                    FirstRoom.Select(
                        (piece, slot) => ($"ROOM_{room + 1}_FURNITURE_ID{slot + 1}", (object)(slot == 1 ? wall : piece))
                    )
            ),
        ];
}
