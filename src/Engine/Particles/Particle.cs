using System.Numerics;

namespace Engine;

/// <summary>One of the small pictures that an emitter lets fly.</summary>
struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;
    public float Age;
    public float Life;
    public float Size;

    /// <summary>In degrees.</summary>
    public float Turn;

    /// <summary>In degrees a second.</summary>
    public float Spin;

    /// <summary>How far it has fluttered, in whole turns.</summary>
    public float Phase;

    /// <summary>In whole turns a second.</summary>
    public float Flutter;

    /// <summary>The number of its sprite.</summary>
    public int Look;

    public Color Color;
}
