using System.Numerics;

namespace Engine;

/// <summary>A handle on an upright track that shows and sets which part of something is seen.</summary>
public class Scrollbar : Control, IDragTarget
{
    /// <summary>A handle never gets shorter than this share, so that a finger can still find it.</summary>
    const float MinShare = 0.08f;

    float _value;
    Place? _handle;
    float _grip;

    public Listeners<float> Changed { get; } = new();

    /// <summary>From 0, the bottom, to 1.</summary>
    public float Value
    {
        get => _value;
        set
        {
            var last = _value;
            Show(value, Share);
            if (_value != last)
                Changed.Call(_value);
        }
    }

    /// <summary>The handle's share of the track.</summary>
    public float Share { get; private set; } = 0.2f;

    /// <summary>Lies in the track, whose length it travels. Both are gone while there is nothing to scroll.</summary>
    public Place? Handle
    {
        get => _handle;
        set
        {
            _handle = value;
            PutHandle();
        }
    }

    float HandleStart => _value * (1 - Share);

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        var at = Along(pointer);
        _grip = at >= HandleStart && at <= HandleStart + Share ? at - HandleStart : Share / 2;
        Follow(pointer);
    }

    public void OnDrag(Pointer pointer) => Follow(pointer);

    /// <summary>Shows the scroll view's position and visible share, without raising a change.</summary>
    internal void Show(float value, float share)
    {
        (_value, Share) = (Math.Clamp(value, 0, 1), Math.Clamp(share, MinShare, 1));
        PutHandle();
    }

    void Follow(Pointer pointer)
    {
        if (IsUsable && Share < 1)
            Value = (Along(pointer) - _grip) / (1 - Share);
    }

    /// <summary>Where on the track a finger is, from 0 to 1.</summary>
    float Along(Pointer pointer)
    {
        var track = _handle?.Object.Parent?.Place ?? Place;
        return (pointer.PointIn(track).Y - track.Rect.Y) / track.Size.Y;
    }

    void PutHandle()
    {
        if (_handle is null)
            return;
        _handle.Object.Active = Share < 1;
        Object.Get<Image>()?.Enabled = Share < 1;
        _handle.AnchorMin = new Vector2(0, HandleStart);
        _handle.AnchorMax = new Vector2(1, HandleStart + Share);
    }
}
