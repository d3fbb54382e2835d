using System.Numerics;

namespace Lumo;

/// <summary>Lets an effect's coins, hearts or other things fly to an object, and tells as each arrives.</summary>
public sealed class Flight : Component
{
    int _arrivals;

    /// <summary>The layer whose particles fly: its burst is their number, its sprites are their picture.</summary>
    public ParticleEmitter Things { get; set; } = null!;

    /// <summary>Where they fly to, also if it moves or another camera shows it.</summary>
    public SceneObject? Target { get; set; }

    /// <summary>Told how many have arrived so far.</summary>
    public Listeners<int> Arrived { get; } = new();

    /// <summary>
    /// Plays a flight once. It belongs to the target's canvas, so it goes on when the dialog that it came from closes.
    /// </summary>
    public static Flight Play(string path, SceneObject from, SceneObject to, int count)
    {
        var effect = Effect.Play(path, to);
        var flight = effect.Object.Need<Flight>();
        effect.Place.Position = flight.PointBefore(from);
        effect.RaiseAbove(from);
        (flight.Target, flight.Things.Burst) = (to, count);
        return flight;
    }

    protected override void OnCreate() => Things.ParticleEnded += () => Arrived.Call(++_arrivals);

    protected override void OnEnable() => _arrivals = 0;

    protected override void OnUpdate()
    {
        if (Target.OrNone() is not { } target)
            return;
        var goal = Things.Place.FromWorldPoint(PointBefore(target));
        Things.Goal = new Vector2(goal.X, goal.Y);
    }

    /// <summary>The point at the flight's own depth that is seen where an object is seen.</summary>
    Vector3 PointBefore(SceneObject thing)
    {
        if (Camera.Showing(Object) is not { } own || Camera.Showing(thing) is not { } other)
            return thing.Place.Position;
        return own.ToWorld(other.ToScreen(thing.Place.Position) with { Z = own.DistanceOf(Place.Position) });
    }
}
