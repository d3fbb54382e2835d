using System.Numerics;
using Xunit;

namespace Game.Tests;

public sealed class ObjectPoolTests : FrameTest
{
    readonly ObjectPoolManager _pools;

    public ObjectPoolTests()
    {
        Write("Star.tmpl", "Star\n");
        _pools = new SceneObject("Pools").Add<ObjectPoolManager>();
        _pools.ParkPosition = new Vector3(0, -100, 0);
        _pools.CreatePool("stars", Template.Load("Star")!, 2);
    }

    [Fact]
    public void Copies_are_handed_out_in_turn_even_while_they_are_in_use()
    {
        ExpectError("no pool");
        var names = Enumerable.Range(0, 3).Select(_ => _pools.GetFromPool("stars")!.Name);
        Assert.Equal(["Star0", "Star1", "Star0"], names);
        Assert.Null(_pools.GetFromPool("moons"));
    }

    [Fact]
    public void A_copy_that_is_given_back_waits_hidden_in_its_pool()
    {
        var star = _pools.GetFromPool("stars")!;
        Assert.True(star.IsShown);
        star.SetParent(new SceneObject("Sky"));
        _pools.RecycleToPool(star, "stars");
        Assert.Equal(("starsPool", false), (star.Parent!.Name, star.Active));
        Assert.Equal(_pools.ParkPosition, star.Place.Position);
    }
}
