using System.Numerics;

namespace Engine;

/// <summary>Lets everything below its object show only within its rectangle, or only where its sprite is opaque.</summary>
public sealed class Mask : Component
{
    /// <summary>The shape to show through, laid over the rectangle; none stands for the rectangle itself.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>The rectangle, or for one that has no size the sprite's own.</summary>
    public Rect Area => Sprite is null || Place.Size != Vector2.Zero ? Place.Rect : Sprite.Area;

    /// <summary>The next mask further up, within which this one shows.</summary>
    internal Mask? Outer
    {
        get
        {
            for (var at = Object.Parent; at is not null; at = at.Parent)
            {
                if (at.Get<Mask>() is { IsWorking: true } mask)
                    return mask;
            }
            return null;
        }
    }

    protected internal override void OnEnable() => TreeOrder.Changed();

    protected internal override void OnDisable() => TreeOrder.Changed();
}
