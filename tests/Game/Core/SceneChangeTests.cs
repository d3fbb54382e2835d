using Xunit;

namespace Game.Tests.Core;

public sealed class SceneChangeTests : IDisposable
{
    readonly TestGame _game = TestGame.Start(fresh: true, scene: "Empty");

    static SceneChanger Changer => SceneChanger.Inst;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void One_change_runs_at_a_time_and_brings_only_its_own_parameters()
    {
        Changer.Begin("Shop", new Dictionary<string, object?> { ["mode"] = 1 }, 0.5f, isForce: false);
        Changer.Begin("Other", new Dictionary<string, object?> { ["gachaData"] = 2 }, 0.5f, isForce: true);
        ReachScene("Shop");
        Assert.Equal("mode", Assert.Single(Changer.GetParam()).Key);
        LiftCover();

        Changer.Begin("Shop", null, 0.5f, isForce: false);
        Assert.False(Changer.IsLoading);
        Changer.Begin("Shop", null, 0.5f, isForce: true);
        ReachScene("Shop");
        Assert.Empty(Changer.GetParam());
    }

    [Fact]
    public void A_change_that_follows_at_once_keeps_its_cover()
    {
        Changer.Begin("Shop", null, 0.5f, isForce: true);
        ReachScene("Shop");
        LiftCover();
        Changer.Begin("Shop", null, 0.5f, isForce: true);
        TestGame.Pass(2);
        Assert.True(Scenes.Find("Loading")!.IsShown);
        LiftCover();
        TestGame.Pass(1);
        Assert.False(Scenes.Find("Loading")!.IsShown);
    }

    [Fact]
    public void A_change_that_a_failure_has_stopped_goes_on_afterwards()
    {
        Changer.Begin("Shop", null, 0.5f, isForce: true);
        TestGame.Pass(0.2f);
        Changer.Reset();
        TestGame.Pass(1);
        Assert.DoesNotContain("Shop", _game.Visited);
        Changer.ContinueStopped();
        ReachScene("Shop");
        Changer.ContinueStopped();
        LiftCover();
        Assert.Single(_game.Visited, "Shop");
    }

    void ReachScene(string name)
    {
        _game.Visited.Clear();
        FramesUntil(() => _game.Visited.Contains(name));
        Assert.True(Changer.IsLoading);
        Assert.Equal(name, Changer.CurrentName);
    }

    static void LiftCover()
    {
        Changer.Start(Changer.End(0.5f));
        FramesUntil(static () => !Changer.IsLoading);
    }
}
