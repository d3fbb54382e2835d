using System.Numerics;
using Xunit;

namespace Game.Tests;

public sealed class FurnitureTests
{
    /// <summary>Points of the screen, counted from the bottom left, and the piece that is seen there.</summary>
    static readonly (Vector2 Point, int Piece)[] Seen =
    [
        (new(650, 800), 52005),
        (new(140, 980), 53005),
        (new(148, 500), 54005),
        (new(640, 500), 55005),
        (new(360, 60), 56005),
        (new(360, 200), 57005),
        (new(584, 690), 58005),
    ];

    [Fact]
    public void A_ray_through_a_piece_finds_that_piece_and_its_rim_waits_hidden()
    {
        using var game = TestGame.Start();
        game.GoHome();
        var camera = Scenes.Need("RoomCamera").Need<Camera>();

        foreach (var (point, piece) in Seen)
        {
            var hit = Physics.Cast(camera.RayThrough(point), Layer.Room)?.Collider.Object;
            Assert.Equal($"furniture_{piece}(Clone)", hit?.Name);
            Assert.False(hit!.Need("Rim").IsShown);
            hit.Visit(part => Assert.Equal(Layer.Room, part.Layer));
            Assert.NotNull(hit.Need("Rim").Need<SpriteRenderer>().Sprite);
        }
    }
}
