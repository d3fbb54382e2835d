using System.Numerics;
using App;
using Xunit;

namespace Game.Tests;

/// <summary>Plays the real effect templates, without the rest of the game.</summary>
public sealed class EffectTests : IDisposable
{
    const int PoolSize = 16;

    readonly AreaCard _card = new();
    readonly SceneObject _piece;

    public EffectTests()
    {
        Runtime.Start(new ContentSource(), typeof(Common).Assembly);
        Display.Card = _card;
        AddCamera(Layer.Default, at: new Vector3(0, 0, -100)).IsMain = true;
        _piece = new SceneObject("Piece");
    }

    public void Dispose() => Display.Card = null;

    [Theory]
    [InlineData("Pop", 0.06f)]
    [InlineData("Sparkle", 0.06f)]
    [InlineData("Reward", 0.7f)]
    [InlineData("LevelUp", 0.5f)]
    [InlineData("Confetti", 0.25f)]
    public void An_effect_is_seen_stays_cheap_and_clears_itself_away(string name, float maxScreenfuls)
    {
        var effect = Effect.Play($"Effects/{name}", _piece);
        var peak = 0f;
        for (var frame = 0; frame < 240; frame++)
        {
            Frame();
            peak = MathF.Max(peak, _card.Screenfuls);
        }
        Assert.InRange(peak, maxScreenfuls / 4, maxScreenfuls);
        Assert.False(effect.Exists());
    }

    [Theory]
    [InlineData("Blast1", 0.6f)]
    [InlineData("Blast2", 1.1f)]
    [InlineData("Blast3", 2.2f)]
    public void Ten_pooled_blasts_a_second_stay_cheap_allocate_nothing_and_go_back(string name, float maxScreenfuls)
    {
        var pools = new SceneObject("Pools").Add<ObjectPoolManager>();
        pools.CreatePool(name, Template.Load($"Effects/{name}")!, PoolSize);
        // A first time lets each copy's lists grow as long as the same chain needs them.
        Luck.Seed(1);
        PlayChain();
        Frames(120);
        Luck.Seed(1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        PlayChain();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.InRange(_card.Screenfuls, maxScreenfuls / 4, maxScreenfuls);
        Frames(120);
        Assert.All(pools.PoolDict[name].Objects, static copy => Assert.True(copy is { Active: false, IsGone: false }));

        void PlayChain()
        {
            for (var frame = 0; frame < 2 * PoolSize * 6; frame++)
            {
                if (frame % 6 == 0)
                    Effect.Play(pools, name, Vector3.Zero);
                Runtime.Frame(1 / 60f);
            }
        }
    }

    [Fact]
    public void In_a_paused_game_an_effect_plays_between_its_dialog_and_the_next_while_the_worlds_stands_still()
    {
        var prize = AddImage(AddCanvas(order: 100));
        var button = AddImage(prize.Parent!);
        var nextDialog = AddImage(AddCanvas(order: 200));
        var (inWorld, inDialog) = (Effect.Play("Effects/Pop", _piece), Effect.Play("Effects/Pop", prize));
        button.SiblingIndex = 2;
        Time.Scale = 0;
        Frames(5);
        var drawn = DrawOrder.Current.ToArray().Select(static entry => entry.Renderer.Object);
        Assert.Equal(
            [inWorld.Object, prize, button, inDialog.Object, nextDialog],
            drawn.Select(static thing => thing.GetInParents<Effect>()?.Object ?? thing).Distinct()
        );
        Assert.Equal(1, inDialog.Place.WorldScale.X, 0.001f);
        Frames(60);
        Assert.Equal((true, false), (inWorld.Exists(), inDialog.Exists()));
    }

    [Fact]
    public void Coins_fly_from_another_cameras_world_to_a_moving_counter_and_each_is_told()
    {
        AddCamera(Layer.Room, at: new Vector3(50, 0, -100));
        (_piece.Layer, _piece.Place.Position) = (Layer.Room, new Vector3(51, -2, 0));
        var counter = AddImage(AddCanvas(order: 10));
        var flight = Flight.Play("Effects/FlyingCoins", from: _piece, to: counter, count: 4);
        var arrivals = new List<(int Number, int Frame)>();
        flight.Arrived.Add(number => arrivals.Add((number, Time.FrameCount)));
        counter.Place.LocalPosition = new Vector3(128, 512, 0);
        _piece.Destroy();
        Frame();
        // The counter is at 1, 4 in the main camera's world, and the piece was seen at 1, -2.
        Assert.True(Vector2.Distance(new Vector2(0, 6), flight.Things.Goal) < 0.01f);
        Frames(180);
        Assert.Equal([1, 2, 3, 4], arrivals.Select(static arrival => arrival.Number));
        Assert.Distinct(arrivals.Select(static arrival => arrival.Frame));
        Assert.False(flight.Exists());
    }

    [Fact]
    public void Hiding_a_screen_ends_the_effects_that_were_played_on_it_and_restarts_those_of_its_template()
    {
        var screen = AddCanvas(order: 0);
        var (pop, pools) = (Template.Load("Effects/Pop")!, screen.Add<ObjectPoolManager>());
        pools.CreatePool("Pop", pop, 1);
        var own = pop.Create(screen).Need<ParticleEmitter>("Drops");
        var played = Effect.Play("Effects/Pop", screen);
        Effect.Play(pools, "Pop", Vector3.Zero);
        var takenOver = Effect.Play(pools, "Pop", Vector3.One)!;
        Frames(10);
        Assert.Equal((true, Vector3.One), (takenOver.IsWorking, Vector3.Round(takenOver.Place.Position)));
        screen.Hide();
        screen.Show();
        Assert.Equal((false, false, 0), (played.Exists(), takenOver.IsWorking, own.Count));
        Frames(10);
        Assert.NotEqual(0, own.Count);
        // A scene may end in the middle of any effect.
        Effect.Play(pools, "Pop", Vector3.Zero);
        Effect.Play("Effects/Pop", screen);
        screen.Destroy();
        Frame();
        Assert.Empty(FreshStart.LoggedErrors);
    }

    [Fact]
    public void A_tint_is_brightened_and_colours_only_the_copy_that_was_given_it()
    {
        var mint = new Color(0.5f, 1, 0.75f);
        var (tinted, plain) = (Effect.Play("Effects/Pop", _piece), Effect.Play("Effects/Pop", _piece));
        tinted.Tint(new Color(0.125f, 0.25f, 0.1875f));
        Assert.Equal([mint], tinted.Object.Need<ParticleEmitter>("Drops").Colors);
        Assert.DoesNotContain(mint, plain.Object.Need<ParticleEmitter>("Drops").Colors);
    }

    static Camera AddCamera(Layer layers, Vector3 at)
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        (camera.Layers, camera.Place.Position) = (layers, at);
        return camera;
    }

    static SceneObject AddCanvas(int order)
    {
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        canvas.SortingOrder = order;
        return canvas.Object;
    }

    static SceneObject AddImage(SceneObject parent) => new SceneObject("Image", parent).Add<Image>().Object;
}
