using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Lets small pictures fly: sparks, stars, hearts, bubbles. It begins anew each time it is switched on. Where two
/// numbers are given, each particle gets one between them by chance. Lengths are those of the world, where a sprite has
/// 100 pixels a unit; below a canvas the object needs a scale of 100 or so. This file says when particles come and how
/// they fly; "ParticleEmitter.Look.cs" says how they look.
/// </summary>
public sealed partial class ParticleEmitter : Renderer
{
    /// <summary>How far a particle of a burst strays within its own part of the spread.</summary>
    const float Scatter = 0.7f;

    /// <summary>How far the way to a goal bows: particles go sideways first.</summary>
    const float Bow = 0.7f;

    readonly List<Particle> _particles = [];

    /// <summary>Where in the world particles ended in the last frame, for emitters that have this one as their source.</summary>
    readonly List<Vector3> _ends = [];
    float _time;
    float _owed;
    bool _isBurstDue;
    bool _isEmitting;
    int _nextColor;

    /// <summary>Called for each particle that has lived out its time.</summary>
    public event Action? ParticleEnded;

    /// <summary>How many come at once at the beginning, and again whenever the emitter repeats. They fan out evenly.</summary>
    public int Burst { get; set; }

    /// <summary>How many come each second.</summary>
    public float Rate { get; set; }

    /// <summary>Seconds in which particles come at that rate, and after which the emitter repeats.</summary>
    public float Duration { get; set; } = 1;

    public bool Repeats { get; set; }

    /// <summary>Seconds before the first particle.</summary>
    public float Delay { get; set; }

    /// <summary>
    /// Another emitter from whose particles these come: at the rate behind each of them, and as a burst where each ends.
    /// </summary>
    public ParticleEmitter? Source { get; set; }

    /// <summary>Seconds that a particle is seen.</summary>
    public Vector2 Life { get; set; } = Vector2.One;

    /// <summary>Seconds that each particle of a burst lives longer than the one before.</summary>
    public float Stagger { get; set; }

    /// <summary>Units a second at the start; below 0 particles fly inwards.</summary>
    public Vector2 Speed { get; set; }

    /// <summary>The direction of flight in degrees, counted clockwise from up.</summary>
    public float Direction { get; set; }

    /// <summary>How far particles stray from the direction; 360 lets them fly to all sides.</summary>
    public float Spread { get; set; } = 360;

    /// <summary>The width and height of the area in which particles begin.</summary>
    public Vector2 Area { get; set; }

    /// <summary>How far out along its direction a particle begins.</summary>
    public Vector2 Radius { get; set; }

    /// <summary>What the speed gains each second.</summary>
    public Vector2 Pull { get; set; }

    /// <summary>How hard the air brakes: a particle gets as far as speed ÷ drag, and sinks at pull ÷ drag.</summary>
    public float Drag { get; set; }

    /// <summary>How far a particle is drawn from its own path to the goal through its life: 0 not at all, 1 all the way.</summary>
    public Curve? Homing { get; set; }

    /// <summary>Where homing particles fly to, in the emitter's own space.</summary>
    public Vector2 Goal { get; set; }

    /// <summary>The first angle in degrees.</summary>
    public Vector2 Turn { get; set; }

    /// <summary>Makes a burst a wheel of rays: at equal angles, each turned to its direction.</summary>
    public bool PointsOutwards { get; set; }

    /// <summary>Degrees a second.</summary>
    public Vector2 Spin { get; set; }

    /// <summary>Leaves particles where they are when the emitter moves on.</summary>
    public bool StaysBehind { get; set; }

    public Clock Clock { get; set; }

    /// <summary>How fast the emitter's time runs; 0 holds everything.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>How many particles can be seen now.</summary>
    public int Count => _particles.Count;

    /// <summary>Whether nothing is seen and nothing more will come by itself.</summary>
    public bool IsOver => !IsWorking || Count == 0 && _ends.Count == 0 && !HasMoreToCome;

    bool HasMoreToCome =>
        _isEmitting && (Source.OrNone() is { } source ? !source.IsOver : _isBurstDue || Rate > 0 || Repeats);

    /// <summary>The emitter's unit of length in the space where its particles are kept.</summary>
    float Unit => StaysBehind ? Place.WorldScale.X : 1;

    /// <summary>Takes all particles away.</summary>
    public void Clear()
    {
        _particles.Clear();
        _ends.Clear();
    }

    protected internal override void OnEnable() => (_isEmitting, _isBurstDue, _time, _owed) = (true, true, -Delay, 0);

    protected internal override void OnDisable() => Clear();

    protected internal override void OnLateUpdate()
    {
        var seconds = Time.DeltaBy(Clock) * TimeScale;
        _ends.Clear();
        if (seconds <= 0)
            return;
        Fly(seconds);
        if (_isEmitting && Source.OrNone() is { } source)
            EmitFrom(source, seconds);
        else if (_isEmitting)
            EmitDue(seconds);
        for (var i = 0; i < _ends.Count; i++)
            ParticleEnded?.Invoke();
    }

    /// <summary>Moves all particles on. The braking is reckoned exactly, so a slow machine shows the same paths.</summary>
    void Fly(float seconds)
    {
        var kept = MathF.Exp(-Drag * seconds);
        var reach = Drag > 0 ? (1 - kept) / Drag : seconds;
        var fall = Drag > 0 ? (seconds - reach) / Drag : seconds * seconds / 2;
        var pull = new Vector3(Pull, 0);
        if (StaysBehind)
            pull = Vector3.TransformNormal(pull, Place.ToWorld);
        var particles = CollectionsMarshal.AsSpan(_particles);
        var living = 0;
        foreach (ref var particle in particles)
        {
            particle.Age += seconds;
            particle.Position += particle.Velocity * reach + pull * fall;
            particle.Velocity = particle.Velocity * kept + pull * reach;
            particle.Turn += particle.Spin * seconds;
            particle.Phase += particle.Flutter * seconds;
            if (particle.Age < particle.Life)
                particles[living++] = particle;
            else
                _ends.Add(WorldPositionOf(particle));
        }
        CollectionsMarshal.SetCount(_particles, living);
    }

    void EmitDue(float seconds)
    {
        _time += seconds;
        if (_time < 0)
            return;
        if (_isBurstDue)
            Emit(Burst);
        _isBurstDue = false;
        for (_owed += Rate * MathF.Min(seconds, _time); _owed >= 1; _owed--)
            Emit(1);
        if (_time >= Duration)
            (_isEmitting, _isBurstDue, _time) = (Repeats, true, _time - Duration);
    }

    void EmitFrom(ParticleEmitter source, float seconds)
    {
        foreach (var end in source._ends)
            Emit(Burst, Place.FromWorldPoint(end));
        foreach (ref readonly var leader in CollectionsMarshal.AsSpan(source._particles))
        {
            if (Chance() < Rate * seconds)
                Emit(1, Place.FromWorldPoint(source.WorldPositionOf(leader)));
        }
    }

    /// <summary>Lets so many particles come around a point of the emitter's own space.</summary>
    void Emit(int count, Vector3 at = default)
    {
        if (Sprites.Length == 0)
            return;
        // A full circle has no first place, so each burst lies differently.
        var first = Spread >= 360 ? Chance() : 0;
        var scatter = PointsOutwards ? 0 : Scatter;
        for (var i = 0; i < count; i++)
        {
            var place = count == 1 ? Chance() : (i + 0.5f + (Chance() - 0.5f) * scatter) / count;
            var particle = Begin(Direction + (first + place - 0.5f) * Spread, new Vector2(at.X, at.Y));
            particle.Life += i * Stagger;
            _particles.Add(particle);
        }
    }

    Particle Begin(float degrees, Vector2 at)
    {
        var (sin, cos) = MathF.SinCos(degrees * Angles.Degree);
        var way = new Vector2(sin, cos);
        var particle = new Particle
        {
            Position = new Vector3(
                at + new Vector2(Chance() - 0.5f, Chance() - 0.5f) * Area + way * Between(Radius),
                0
            ),
            Velocity = new Vector3(way * Between(Speed), 0),
            Life = MathF.Max(Between(Life), 0.01f),
            Size = Between(Size),
            Turn = Between(Turn) + (PointsOutwards ? degrees : 0),
            Spin = Between(Spin),
            Phase = Chance(),
            Flutter = Between(Flutter),
            Look = Luck.Decoration.Next(Sprites.Length),
            Color = NextColor(),
        };
        if (!StaysBehind)
            return particle;
        particle.Position = Place.ToWorldPoint(particle.Position);
        particle.Velocity = Vector3.TransformNormal(particle.Velocity, Place.ToWorld);
        return particle;
    }

    /// <summary>Where a particle is seen: on its own path, but for its swing and its way to the goal.</summary>
    Vector3 PositionOf(in Particle particle)
    {
        var position = particle.Position;
        // The swing grows from nothing, or the particle would begin beside its place.
        if (Sway != 0)
            position.X += MathF.Sin(particle.Phase * MathF.PI) * Sway * Unit * MathF.Min(1, particle.Age);
        if (Homing is null)
            return position;
        var way = Homing.At(particle.Age / particle.Life);
        var goal = StaysBehind ? Place.ToWorldPoint(new Vector3(Goal, 0)) : new Vector3(Goal, 0);
        return Vector3.Lerp(position, goal, new Vector3(way + Bow * way * (1 - way), way, way));
    }

    Vector3 WorldPositionOf(in Particle particle) =>
        StaysBehind ? PositionOf(particle) : Place.ToWorldPoint(PositionOf(particle));

    /// <summary>The colours take turns, so that even a few particles show them all.</summary>
    Color NextColor()
    {
        if (Colors.Length == 0)
            return Color.White;
        _nextColor %= Colors.Length;
        return Colors[_nextColor++];
    }

    static float Chance() => Luck.Decoration.NextSingle();

    static float Between(Vector2 range) => float.Lerp(range.X, range.Y, Chance());
}
