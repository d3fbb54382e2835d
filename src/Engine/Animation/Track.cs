namespace Engine;

/// <summary>The keyed values of one property of one object.</summary>
public sealed class Track
{
    internal Track(TrackTarget target, Curve keys) => (Target, Keys) = (target, keys);

    public Curve Keys { get; }

    /// <summary>What the track moves.</summary>
    internal TrackTarget Target { get; }
}
