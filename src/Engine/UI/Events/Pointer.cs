using System.Numerics;

namespace Engine;

/// <summary>One finger as the interface sees it, from its press to its release.</summary>
public sealed class Pointer
{
    /// <summary>How far a finger moves before its press becomes a drag.</summary>
    const float DragThreshold = 10;

    Camera? _camera;
    SceneObject? _pressed;
    SceneObject? _dragged;
    bool _isDragging;
    bool _isAway;

    /// <summary>In logical screen points.</summary>
    public Vector2 Position { get; private set; }

    public Vector2 PressPosition { get; private set; }

    /// <summary>How far the finger moved in this frame; when it is lifted, how fast it was until then.</summary>
    public Vector2 Movement { get; private set; }

    /// <summary>The frontmost element under the finger, or none.</summary>
    public Graphic? Over { get; private set; }

    /// <summary>Where the finger is in a place's own space, on the plane of that place.</summary>
    public Vector2 PointIn(Place place) => PointIn(place, Position);

    /// <summary>Where a screen point lies in a place's own space, as the finger's camera sees it.</summary>
    public Vector2 PointIn(Place place, Vector2 point) =>
        (_camera.OrNone() ?? Camera.Main) is { } camera
            ? HitTest.PointOn(place, camera, point) ?? Vector2.Zero
            : Vector2.Zero;

    internal bool IsLifted { get; private set; }

    internal void Follow(Touch touch)
    {
        IsLifted = !touch.IsDown;
        var hasMoved = touch.Movement != Vector2.Zero;
        if (hasMoved || touch.Phase != TouchPhase.Ended)
            Movement = touch.Movement;
        Position = touch.Position;
        (Over, var camera) = HitTest.Frontmost(Position);
        _camera = camera ?? _camera;
        if (touch.Phase == TouchPhase.Began)
            Press();
        else if (touch.Phase == TouchPhase.Canceled)
            Cancel();
        else
            Move(hasMoved);
        if (touch.Phase == TouchPhase.Ended)
            Release();
    }

    void Press()
    {
        PressPosition = Position;
        _pressed = Recipients.Nearest<IPointerTarget>(Over?.Object);
        _dragged = Recipients.Nearest<IDragTarget>(Over?.Object);
        Recipients.Tell<IDragTarget>(_dragged, this, static (target, p) => target.OnPrepareDrag(p));
        Recipients.Tell<IPointerTarget>(_pressed, this, static (target, p) => target.OnPointerDown(p));
    }

    void Move(bool hasMoved)
    {
        if (_dragged is not null && !_isDragging && Vector2.Distance(Position, PressPosition) >= DragThreshold)
            BeginDrag();
        if (hasMoved && _isDragging)
            Recipients.Tell<IDragTarget>(_dragged, this, static (target, p) => target.OnDrag(p));
        UpdateAway();
        if (hasMoved)
            Recipients.Tell<IPointerTarget>(_pressed, this, static (target, p) => target.OnPointerMove(p));
    }

    void BeginDrag()
    {
        _isDragging = true;
        _dragged = Recipients.ForDrag(_dragged, Position - PressPosition);
        if (_pressed != _dragged)
            LoseEarlierPress();
        Recipients.Tell<IDragTarget>(_dragged, this, static (target, p) => target.OnBeginDrag(p));
    }

    void UpdateAway()
    {
        if (_pressed is null)
            return;
        var isAway = Recipients.Nearest<IPointerTarget>(Over?.Object) != _pressed;
        if (isAway == _isAway)
            return;
        _isAway = isAway;
        if (isAway)
            Recipients.Tell<IPointerTarget>(_pressed, this, static (target, p) => target.OnPointerExit(p));
        else
            Recipients.Tell<IPointerTarget>(_pressed, this, static (target, p) => target.OnPointerEnter(p));
    }

    void Release()
    {
        var pressed = _pressed;
        _pressed = null;
        Recipients.Tell<IPointerTarget>(pressed, this, static (target, p) => target.OnPointerUp(p));
        if (!_isAway && !_isDragging)
            Recipients.Tell<IPointerTarget>(pressed, this, static (target, p) => target.OnPointerClick(p));
        EndDrag();
    }

    /// <summary>Ends the touch without a click.</summary>
    void Cancel()
    {
        LoseEarlierPress();
        EndDrag();
    }

    void LoseEarlierPress()
    {
        var pressed = _pressed;
        _pressed = null;
        if (!_isAway)
            Recipients.Tell<IPointerTarget>(pressed, this, static (target, p) => target.OnPointerExit(p));
        Recipients.Tell<IPointerTarget>(pressed, this, static (target, p) => target.OnPointerUp(p));
    }

    void EndDrag()
    {
        if (_isDragging)
            Recipients.Tell<IDragTarget>(_dragged, this, static (target, p) => target.OnEndDrag(p));
        _isDragging = false;
    }
}
