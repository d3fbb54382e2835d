using System.Numerics;

namespace Engine;

/// <summary>Sets a number from 0 on by a knob on a track.</summary>
public class Slider : Control, IDragTarget
{
    float _value;
    float _max = 1;
    Place? _bar;
    Place? _knob;

    public Listeners<float> Changed { get; } = new();

    public float Value
    {
        // Clamped on reading, since a template may set the value before the limit.
        get => Math.Clamp(_value, 0, _max);
        set
        {
            var last = Value;
            _value = value;
            Show();
            if (Value != last)
                Changed.Call(Value);
        }
    }

    public float Max
    {
        get => _max;
        set
        {
            _max = value;
            Show();
        }
    }

    /// <summary>The part of the track that is filled up to the knob.</summary>
    public Place? Bar
    {
        get => _bar;
        set
        {
            _bar = value;
            Show();
        }
    }

    /// <summary>Lies in the track, whose length it travels.</summary>
    public Place? Knob
    {
        get => _knob;
        set
        {
            _knob = value;
            Show();
        }
    }

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        Follow(pointer);
    }

    /// <summary>A drag up or down scrolls the list in which the slider stands.</summary>
    public bool Wants(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y);

    public void OnDrag(Pointer pointer) => Follow(pointer);

    void Follow(Pointer pointer)
    {
        if (!IsUsable)
            return;
        var track = _knob?.Object.Parent?.Place ?? Place;
        var share = (pointer.PointIn(track).X - track.Rect.X) / track.Size.X;
        Value = share * _max;
    }

    void Show()
    {
        var share = _max > 0 ? Value / _max : 0;
        _bar?.AnchorMax = _bar.AnchorMax with { X = share };
        if (_knob is null)
            return;
        _knob.AnchorMin = _knob.AnchorMin with { X = share };
        _knob.AnchorMax = _knob.AnchorMax with { X = share };
    }
}
