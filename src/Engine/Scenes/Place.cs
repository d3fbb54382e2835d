using System.Numerics;

namespace Engine;

/// <summary>
/// Where an object is, relative to its parent, and for interface elements the rectangle it fills.
/// Left-handed: x right, y up, z away from the viewer. A rectangle hangs by its <see cref="Pivot"/> from the
/// anchors, which are fractions of the parent's rectangle; everything read here is right at that moment.
/// </summary>
public sealed class Place(SceneObject thing)
{
    static readonly Vector2 Middle = new(0.5f, 0.5f);

    Vector2 _anchorMin = Middle;
    Vector2 _anchorMax = Middle;
    Vector2 _pivot = Middle;
    Vector2 _anchored;
    Vector2 _extraSize;
    float _depth;
    Quaternion _localRotation = Quaternion.Identity;
    Vector3 _localScale = Vector3.One;

    bool _isStale = true;
    bool _isResized = true;
    Vector2 _size;
    Vector2 _anchorPoint;
    Matrix4x4 _toWorld;

    public SceneObject Object { get; } = thing;

    /// <summary>The element that arranges the children, if there is one.</summary>
    public Arranger? Layout { get; set; }

    /// <summary>True once anchors, pivot or size have been set: the place then follows its parent's rectangle.</summary>
    public bool IsRect { get; private set; }

    /// <summary>Grows whenever the place may have changed; drawing keeps what it made until then.</summary>
    public int Version { get; private set; }

    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => SetRect(ref _anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => SetRect(ref _anchorMax, value);
    }

    /// <summary>The point of the rectangle that stands at the place's position, and about which it turns and grows.</summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set => SetRect(ref _pivot, value);
    }

    /// <summary>The size beyond what lies between the anchors; with both anchors at one point, the size itself.</summary>
    public Vector2 ExtraSize
    {
        get => _extraSize;
        set => SetRect(ref _extraSize, value);
    }

    /// <summary>The pivot's place relative to the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get
        {
            Layouts.Settle();
            return _anchored;
        }
        set => Set(ref _anchored, value);
    }

    public Vector2 Size
    {
        get
        {
            Refresh();
            return _size;
        }
        set
        {
            IsRect = true;
            ExtraSize = value - (_anchorMax - _anchorMin) * ParentSize;
        }
    }

    /// <summary>The rectangle around the pivot, in the place's own space.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new Rect(-_pivot.X * size.X, -_pivot.Y * size.Y, size.X, size.Y);
        }
    }

    public Vector3 LocalPosition
    {
        get
        {
            Refresh();
            return new Vector3(_anchorPoint + _anchored, _depth);
        }
        set
        {
            Refresh();
            var anchored = new Vector2(value.X, value.Y) - _anchorPoint;
            if (anchored == _anchored && value.Z == _depth)
                return;
            (_anchored, _depth) = (anchored, value.Z);
            Moved(isResized: false);
        }
    }

    /// <summary>How far behind its parent the place lies.</summary>
    public float Depth
    {
        get => _depth;
        set => Set(ref _depth, value);
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set => Set(ref _localRotation, value);
    }

    /// <summary>Turns in degrees about x, y and z; the turn about y is clockwise seen from above.</summary>
    public Vector3 LocalAngles
    {
        get => Angles.Of(_localRotation);
        set => LocalRotation = Angles.ToRotation(value);
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set => Set(ref _localScale, value);
    }

    public Vector3 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = Vector3.Transform(value, FromParentWorld);
    }

    public Quaternion Rotation
    {
        get => Object.Parent is { } parent ? parent.Place.Rotation * _localRotation : _localRotation;
        set => LocalRotation = Object.Parent is { } parent ? Quaternion.Inverse(parent.Place.Rotation) * value : value;
    }

    /// <summary>The scale that all ancestors give together; exact while nothing between is both turned and stretched.</summary>
    public Vector3 WorldScale => Object.Parent is { } parent ? parent.Place.WorldScale * _localScale : _localScale;

    public Matrix4x4 ToWorld
    {
        get
        {
            Refresh();
            return _toWorld;
        }
    }

    bool FollowsParentSize => _anchorMin != _anchorMax || Layout is { FollowsParentSize: true };

    Vector2 ParentSize => Object.Parent?.Place.Size ?? Vector2.Zero;

    Matrix4x4 FromParentWorld =>
        Object.Parent is { } parent && Matrix4x4.Invert(parent.Place.ToWorld, out var inverse)
            ? inverse
            : Matrix4x4.Identity;

    public Vector3 ToWorldPoint(Vector3 local) => Vector3.Transform(local, ToWorld);

    public Vector3 FromWorldPoint(Vector3 world) =>
        Matrix4x4.Invert(ToWorld, out var inverse) ? Vector3.Transform(world, inverse) : Vector3.Zero;

    /// <summary>Fills the parent's rectangle but for a margin on each side.</summary>
    public void Stretch(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        ExtraSize = new Vector2(-left - right, -bottom - top);
        AnchoredPosition = new Vector2(left - (left + right) * _pivot.X, bottom - (bottom + top) * _pivot.Y);
    }

    public void SetWorld(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        Rotation = rotation;
        LocalScale = Object.Parent is { } parent ? Divide(scale, parent.Place.WorldScale) : scale;
        Position = position;
    }

    /// <summary>Takes over all local values of another place.</summary>
    public void CopyFrom(Place other)
    {
        (IsRect, _anchorMin, _anchorMax, _pivot) = (other.IsRect, other._anchorMin, other._anchorMax, other._pivot);
        (_anchored, _extraSize, _depth) = (other._anchored, other._extraSize, other._depth);
        (_localRotation, _localScale) = (other._localRotation, other._localScale);
        Moved(isResized: true);
    }

    /// <summary>Tells the layout, if there is one, that the children or their preferred sizes have changed.</summary>
    public void ContentChanged()
    {
        if (Layout is not null)
            Layouts.Request(Layout);
    }

    /// <summary>
    /// Marks the transforms of this place and its descendants as out of date. Layouts run again only after a change of
    /// size, which reaches a child only if that is stretched with its parent.
    /// </summary>
    internal void Moved(bool isResized)
    {
        if (_isStale && (_isResized || !isResized))
            return;
        if (!_isStale)
            Version++;
        _isStale = true;
        _isResized |= isResized;
        if (isResized)
            ContentChanged();
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++)
            children[i].Place.Moved(isResized && children[i].Place.FollowsParentSize);
    }

    void Refresh()
    {
        Layouts.Settle();
        if (!_isStale)
            return;
        var parent = Object.Parent?.Place;
        var parentSize = ParentSize;
        _size = (_anchorMax - _anchorMin) * parentSize + _extraSize;
        _anchorPoint =
            IsRect && parent is not null
                ? (_anchorMin + (_anchorMax - _anchorMin) * _pivot - parent._pivot) * parentSize
                : Vector2.Zero;
        var local = Matrix4x4.CreateScale(_localScale) * Matrix4x4.CreateFromQuaternion(_localRotation);
        local.Translation = new Vector3(_anchorPoint + _anchored, _depth);
        _toWorld = parent is null ? local : local * parent.ToWorld;
        (_isStale, _isResized) = (false, false);
    }

    void Set<T>(ref T field, T value)
        where T : IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        Moved(isResized: false);
    }

    void SetRect(ref Vector2 field, Vector2 value)
    {
        IsRect = true;
        if (field == value)
            return;
        field = value;
        Moved(isResized: true);
        Object.Parent?.Place.ContentChanged();
    }

    static Vector3 Divide(Vector3 a, Vector3 b) =>
        new(b.X == 0 ? 0 : a.X / b.X, b.Y == 0 ? 0 : a.Y / b.Y, b.Z == 0 ? 0 : a.Z / b.Z);
}
