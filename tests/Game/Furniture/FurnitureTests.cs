using System.Numerics;
using Xunit;

namespace Game.Tests;

public sealed class FurnitureTests : RoomTest
{
    /// <summary>Points of the screen, counted from the bottom left, and the piece that is seen there.</summary>
    static readonly (Vector2 Point, FurnitureSlot Slot)[] Seen =
    [
        (new(650, 800), FurnitureSlot.Wall),
        (new(140, 980), FurnitureSlot.WallDecoration),
        (new(148, 500), FurnitureSlot.FurnitureLeft),
        (new(640, 500), FurnitureSlot.FurnitureRight),
        (new(360, 60), FurnitureSlot.Floor),
        (new(360, 200), FurnitureSlot.Carpet),
        (new(584, 690), FurnitureSlot.Oenament),
    ];

    static FurnitureManager Furniture => FurnitureManager.Inst!;

    [Fact]
    public void A_ray_through_a_piece_finds_that_piece_and_its_rim_waits_hidden()
    {
        Begin();
        Game.GoHome();
        Room.SetRoomCharacterUnactive();

        foreach (var (point, slot) in Seen)
        {
            var hit = Physics.Cast(Room.RoomCamera.RayThrough(point), Layer.Room)?.Collider.Object;
            Assert.Equal($"{slot}", hit?.Name);
            Assert.False(hit!.Need("Rim").IsShown);
            hit.Visit(part => Assert.Equal(Layer.Room, part.Layer));
            Assert.NotNull(hit.Need("Rim").Need<SpriteRenderer>().Sprite);
        }
    }

    [Fact]
    public void The_view_is_that_of_the_hour_at_which_the_room_is_loaded()
    {
        Begin();
        Game.GoHome();

        foreach (
            var (hour, view) in new[] { (5, 51003), (6, 51001), (15, 51001), (16, 51002), (17, 51002), (18, 51003) }
        )
        {
            Data.ServerTime = Data.ServerTime.Date.AddHours(hour);
            Finish(Furniture.InitUserFurniture(1));
            Assert.Equal(view, Shown(FurnitureSlot.RoomBG));
        }
    }

    [Fact]
    public void A_missing_piece_leaves_the_old_one_and_an_empty_slot_is_empty()
    {
        Begin();
        Game.GoHome();
        ExpectError("furniture_53999");
        ExpectError("家具をロードできませんでした  ID:53999");

        Finish(Furniture.InitSpecificFurniture([0, 51001, 52006, 53999, 54006, 0, 56006, 0, 58006]));

        Assert.Equal((53005, 58006), (Shown(FurnitureSlot.WallDecoration), Shown(FurnitureSlot.Oenament)));
        Assert.Null(Furniture[FurnitureSlot.Carpet]!.Need<SpriteRenderer>().Sprite);
        TestGame.Pass(0.5f);
    }

    [Fact]
    public void Of_two_layouts_that_load_at_once_the_later_one_stays()
    {
        Begin();
        Game.GoHome();

        var first = Furniture.InitSpecificFurniture([0, 51001, 52009, 53009, 54009, 55009, 56009, 57009, 58009]);
        Finish(Furniture.InitUserFurniture(1));
        Finish(first);

        Assert.All(Seen, static seen => Assert.Equal(5, Shown(seen.Slot) % 1000));
    }

    static void Finish(Routine routine) => FramesUntil(() => routine.HasEnded);
}
