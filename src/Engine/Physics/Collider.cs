using System.Numerics;

namespace Engine;

/// <summary>
/// A shape around an object that rays hit. Colliders whose contacts somebody listens to also notice each other; nothing
/// is ever pushed by them.
/// </summary>
public abstract class Collider : Component
{
    /// <summary>The shape's middle in the object's own space.</summary>
    public Vector3 Center { get; set; }

    /// <summary>Rays pass through a shape that is there for contacts only.</summary>
    public bool StopsRays { get; set; } = true;

    /// <summary>Told in the physics step in which another listening collider begins to overlap this one.</summary>
    public event Action<Collider>? ContactBegan;

    /// <summary>Told in each later step, while it lasts.</summary>
    public event Action<Collider>? ContactStayed;

    /// <summary>Told in the step after it, also when the other one has been hidden or destroyed.</summary>
    public event Action<Collider>? ContactEnded;

    internal bool Listens => ContactBegan is not null || ContactStayed is not null || ContactEnded is not null;

    internal Vector3 Middle => Place.ToWorldPoint(Center);

    /// <summary>The distance at which a ray enters the shape, or none; 0 when it starts inside.</summary>
    public abstract float? DistanceAlong(Ray ray);

    /// <summary>The point of the shape that lies nearest to another.</summary>
    internal abstract Vector3 NearestTo(Vector3 point);

    protected internal override void OnEnable() => Physics.Add(this);

    protected internal override void OnDisable() => Physics.Remove(this);

    internal void TellBegan(Collider other) => Tell(ContactBegan, other);

    internal void TellStayed(Collider other) => Tell(ContactStayed, other);

    internal void TellEnded(Collider other) => Tell(ContactEnded, other);

    void Tell(Action<Collider>? listener, Collider other)
    {
        if (IsGone)
            return;
        try
        {
            listener?.Invoke(other);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, $"contact of {Object.Path} with {other.Object.Path}");
        }
    }
}
