using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Lets small pictures fly: sparks, stars, hearts, bubbles. It begins anew each time it is switched on. Where two
/// numbers are given, each particle gets one between them by chance. Lengths are those of the world, where a sprite has
/// 100 pixels a unit; below a canvas the object needs a scale of 100.
/// </summary>
public sealed class ParticleEmitter : Renderer
{
    static readonly Random Chance = new();

    readonly List<Particle> _particles = [];
    float _time;
    float _owed;
    bool _isPaused;
    bool _isEmitting;

    /// <summary>The pictures; each particle has one of them.</summary>
    public Sprite[] Sprites { get; set; } = [];

    /// <summary>How many come at once at the beginning, and again whenever the emitter repeats.</summary>
    public int Burst { get; set; }

    /// <summary>How many come each second.</summary>
    public float Rate { get; set; }

    /// <summary>Seconds in which particles come.</summary>
    public float Duration { get; set; } = 1;

    public bool Repeats { get; set; }

    /// <summary>Seconds before the first particle.</summary>
    public float Delay { get; set; }

    /// <summary>Seconds that a particle is seen.</summary>
    public Vector2 Life { get; set; } = Vector2.One;

    /// <summary>Units a second at the start.</summary>
    public Vector2 Speed { get; set; } = Vector2.One;

    /// <summary>The direction of flight in degrees, counted clockwise from up.</summary>
    public float Direction { get; set; }

    /// <summary>How far particles stray from the direction; 360 lets them fly to all sides.</summary>
    public float Spread { get; set; } = 360;

    /// <summary>The width and height of the area in which particles begin.</summary>
    public Vector2 Area { get; set; }

    /// <summary>What the speed gains each second.</summary>
    public Vector2 Pull { get; set; }

    /// <summary>The share of the speed that is lost each second.</summary>
    public float Drag { get; set; }

    /// <summary>The size as a multiple of the sprite's own.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>How large a particle is in the end, as a multiple of its first size.</summary>
    public float EndSize { get; set; } = 1;

    /// <summary>The first angle in degrees.</summary>
    public Vector2 Turn { get; set; }

    /// <summary>Degrees a second.</summary>
    public Vector2 Spin { get; set; }

    public Color Color { get; set; } = Color.White;

    public Color EndColor { get; set; } = Color.White;

    /// <summary>The shares of a particle's life in which it appears and vanishes.</summary>
    public Vector2 Fade { get; set; } = new(0.1f, 0.4f);

    /// <summary>Leaves particles where they are when the emitter moves on.</summary>
    public bool StaysBehind { get; set; }

    public Clock Clock { get; set; }

    /// <summary>How fast the emitter's time runs; 0 holds everything.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>How many particles can be seen now.</summary>
    public int Count => _particles.Count;

    /// <summary>Begins anew, or goes on after a pause.</summary>
    public void Play()
    {
        if (!_isPaused)
            Restart();
        _isPaused = false;
    }

    /// <summary>Holds all particles where they are.</summary>
    public void Pause() => _isPaused = true;

    /// <summary>Lets no more particles come; those that are there fly on.</summary>
    public void Stop() => (_isEmitting, _isPaused) = (false, false);

    /// <summary>Takes all particles away.</summary>
    public void Clear() => _particles.Clear();

    protected internal override void OnEnable()
    {
        Clear();
        _isPaused = false;
        Restart();
    }

    protected internal override void OnLateUpdate()
    {
        if (_isPaused)
            return;
        var seconds = Time.DeltaBy(Clock) * TimeScale;
        if (seconds <= 0)
            return;
        Fly(seconds);
        if (_isEmitting)
            Emit(seconds);
    }

    protected internal override void Paint(Painter painter)
    {
        var toWorld = StaysBehind ? Matrix4x4.Identity : Place.ToWorld;
        var scale = StaysBehind ? Place.WorldScale.X : 1;
        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(_particles))
        {
            var share = particle.Age / particle.Life;
            var size = particle.Size * scale * (1 + (EndSize - 1) * share);
            var local = Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationZ(-particle.Turn * Angles.Degree);
            local.Translation = particle.Position;
            var color = Color.Mix(Color, EndColor, share);
            painter.Draw(
                Sprites[particle.Look],
                local * toWorld,
                color.WithAlpha(color.A * VisibilityAt(share)),
                Material
            );
        }
    }

    void Restart()
    {
        _isEmitting = true;
        _time = -Delay;
        _owed = Burst;
    }

    void Fly(float seconds)
    {
        var slowing = MathF.Pow(1 - Math.Clamp(Drag, 0, 1), seconds);
        var pull = new Vector3(Pull, 0) * seconds;
        for (var i = _particles.Count - 1; i >= 0; i--)
        {
            var particle = _particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life)
            {
                _particles.RemoveAt(i);
                continue;
            }
            particle.Velocity = particle.Velocity * slowing + pull;
            particle.Position += particle.Velocity * seconds;
            particle.Turn += particle.Spin * seconds;
            _particles[i] = particle;
        }
    }

    void Emit(float seconds)
    {
        _time += seconds;
        if (_time < 0 || Sprites.Length == 0)
            return;
        _owed += Rate * MathF.Min(seconds, _time);
        for (; _owed >= 1; _owed--)
            _particles.Add(Begin());
        if (_time < Duration)
            return;
        _isEmitting = Repeats;
        _time -= Duration;
        _owed += Burst;
    }

    Particle Begin()
    {
        var (sin, cos) = MathF.SinCos((Direction + (Chance.NextSingle() - 0.5f) * Spread) * Angles.Degree);
        var particle = new Particle
        {
            Position = new Vector3((Chance.NextSingle() - 0.5f) * Area.X, (Chance.NextSingle() - 0.5f) * Area.Y, 0),
            Velocity = new Vector3(sin, cos, 0) * Between(Speed),
            Life = MathF.Max(Between(Life), 0.01f),
            Size = Between(Size),
            Turn = Between(Turn),
            Spin = Between(Spin),
            Look = Chance.Next(Sprites.Length),
        };
        if (!StaysBehind)
            return particle;
        particle.Position = Place.ToWorldPoint(particle.Position);
        particle.Velocity = Vector3.TransformNormal(particle.Velocity, Place.ToWorld);
        return particle;
    }

    float VisibilityAt(float share)
    {
        var coming = Fade.X <= 0 ? 1 : share / Fade.X;
        var going = Fade.Y <= 0 ? 1 : (1 - share) / Fade.Y;
        return Math.Clamp(MathF.Min(coming, going), 0, 1);
    }

    static float Between(Vector2 range) => range.X + (range.Y - range.X) * Chance.NextSingle();
}
