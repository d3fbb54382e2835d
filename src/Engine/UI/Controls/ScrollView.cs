using System.Numerics;

namespace Engine;

/// <summary>Shows a part of a larger content, which fingers and the wheel move.</summary>
public class ScrollView : Component, IDragTarget, IScrollTarget
{
    /// <summary>The share of its speed that a rolling content keeps for a second.</summary>
    const float Momentum = 0.135f;

    /// <summary>How hard a content that was pulled too far is drawn back, without swinging.</summary>
    const float Spring = 220;

    /// <summary>A content this near to its place is at rest.</summary>
    const float Rounding = 0.01f;

    const float UnitsPerNotch = 110;
    const float GlidePerSecond = 16;

    Vector2 _grip;
    Vector2 _start;
    Vector2 _last;
    Vector2 _glide;
    Vector2 _told = new(float.NaN);
    Vector2 _toldSizes;
    Pointer? _dragger;

    /// <summary>What moves. It lies in the viewport, or in the view itself.</summary>
    public Place? Content { get; set; }

    /// <summary>The rectangle through which the content is seen; the view's own one if none is named.</summary>
    public Place? Viewport { get; set; }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    public Scrollbar? VerticalBar { get; set; }

    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Told of the new normalized position whenever the content has moved.</summary>
    public Listeners<Vector2> Scrolled { get; } = new();

    /// <summary>0 is the left or bottom end of the content, 1 the right or top one.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            if (!HasContent)
                return Vector2.Zero;
            var (content, view, hidden) = (ContentArea, View.Rect, Overflow);
            return new Vector2(
                hidden.X > 0 ? (view.X - content.X) / hidden.X : 0,
                hidden.Y > 0 ? (view.Y - content.Y) / hidden.Y : 1
            );
        }
        set
        {
            if (HasContent)
                Move((NormalizedPosition - value) * Vector2.Max(Vector2.Zero, Overflow));
        }
    }

    Place View => Viewport ?? Place;

    bool HasContent => Content is { Object.IsGone: false };

    /// <summary>How much larger the content is than what is seen of it.</summary>
    Vector2 Overflow => ContentArea.Size - View.Rect.Size;

    /// <summary>The content's rectangle in the viewport's space.</summary>
    Rect ContentArea
    {
        get
        {
            var (place, rect, scale) = (Content!.LocalPosition, Content.Rect, Content.LocalScale);
            return new Rect(
                place.X + rect.X * scale.X,
                place.Y + rect.Y * scale.Y,
                rect.Width * scale.X,
                rect.Height * scale.Y
            );
        }
    }

    /// <summary>
    /// The offset that would bring overscrolled content back to the view's edge; zero if it is within bounds.
    /// </summary>
    Vector2 Excess
    {
        get
        {
            var (content, view, pivot) = (ContentArea, View.Rect, Content!.Pivot);
            return new Vector2(
                Horizontal ? Back(content.X, content.Right, view.X, view.Right, pivot.X) : 0,
                Vertical ? Back(content.Y, content.Top, view.Y, view.Top, pivot.Y) : 0
            );
        }
    }

    /// <summary>Brings a part of the content to the view's upper edge, as far as the content reaches.</summary>
    public void ShowFrom(Place part)
    {
        var above = (Content!.Rect.Top - part.LocalPosition.Y - part.Rect.Top) * Content.LocalScale.Y;
        if (Overflow.Y > 0)
            NormalizedPosition = NormalizedPosition with { Y = Math.Max(0, 1 - above / Overflow.Y) };
    }

    public void StopMovement() => (Velocity, _glide) = (Vector2.Zero, Vector2.Zero);

    /// <summary>Leaves drags across its own direction to a view around it.</summary>
    public virtual bool Wants(Vector2 way) =>
        Horizontal == Vertical || Horizontal == MathF.Abs(way.X) > MathF.Abs(way.Y);

    public virtual void OnPrepareDrag(Pointer pointer) => StopMovement();

    public virtual void OnBeginDrag(Pointer pointer)
    {
        if (!HasContent || _dragger is not null)
            return;
        _dragger = pointer;
        _grip = pointer.PointIn(View);
        _start = _last = Content!.AnchoredPosition;
    }

    public virtual void OnDrag(Pointer pointer)
    {
        if (pointer != _dragger || !HasContent)
            return;
        Move(_start + pointer.PointIn(View) - _grip - Content!.AnchoredPosition);
        var excess = Excess;
        Move(excess - RubberBand(excess));
    }

    public virtual void OnEndDrag(Pointer pointer)
    {
        if (pointer == _dragger)
            _dragger = null;
    }

    public virtual void OnScroll(Pointer pointer, float amount) =>
        _glide += Vertical ? new Vector2(0, -amount * UnitsPerNotch) : new Vector2(amount * UnitsPerNotch, 0);

    protected internal override void OnEnable() => VerticalBar.OrNone()?.Changed.Add(FollowBar);

    protected internal override void OnDisable()
    {
        VerticalBar.OrNone()?.Changed.Remove(FollowBar);
        StopMovement();
        _dragger = null;
    }

    protected internal override void OnLateUpdate()
    {
        if (!HasContent)
            return;
        var seconds = Time.RealDelta;
        if (_dragger is not null)
            TrackVelocity(seconds);
        else
            Coast(seconds);
        Tell();
    }

    /// <summary>Tracks the finger's velocity, which the content keeps after the release.</summary>
    void TrackVelocity(float seconds)
    {
        if (seconds > 0)
            Velocity = Vector2.Lerp(
                Velocity,
                (Content!.AnchoredPosition - _last) / seconds,
                MathF.Min(1, seconds * 10)
            );
        _last = Content!.AnchoredPosition;
    }

    void Coast(float seconds)
    {
        if (_glide != Vector2.Zero)
            Glide(seconds);
        var excess = Excess;
        if (Velocity == Vector2.Zero && excess.Length() < Rounding)
            return;
        var (wayX, speedX) = Coast(Velocity.X, excess.X, seconds);
        var (wayY, speedY) = Coast(Velocity.Y, excess.Y, seconds);
        Velocity = new Vector2(speedX, speedY);
        Move(new Vector2(wayX, wayY));
    }

    /// <summary>
    /// The distance and the new velocity on one axis: slowing down, or springing back to the edge and no farther.
    /// </summary>
    (float Way, float Velocity) Coast(float velocity, float excess, float seconds)
    {
        if (excess == 0)
        {
            velocity *= MathF.Pow(Momentum, seconds);
            if (MathF.Abs(velocity) < 1)
                velocity = 0;
            return (velocity * seconds, velocity);
        }
        velocity += (excess * Spring - velocity * 2 * MathF.Sqrt(Spring)) * MathF.Min(seconds, 1 / 30f);
        var way = velocity * seconds;
        var hasArrived = way / excess >= 1 || MathF.Abs(excess) < 0.5f && MathF.Abs(velocity) < 60;
        return hasArrived ? (excess, 0) : (way, velocity);
    }

    /// <summary>Follows the wheel, which never pulls the content beyond its edges.</summary>
    void Glide(float seconds)
    {
        var step = _glide * (1 - MathF.Exp(-GlidePerSecond * seconds));
        _glide = step.LengthSquared() < 0.01f ? Vector2.Zero : _glide - step;
        Move(step);
        Move(Excess);
    }

    /// <summary>Brings bars and listeners up to date, if anything has changed.</summary>
    void Tell()
    {
        var (position, sizes) = (Content!.AnchoredPosition, Content.Size - View.Size);
        if (position == _told && sizes == _toldSizes)
            return;
        (_told, _toldSizes) = (position, sizes);
        var normalized = NormalizedPosition;
        VerticalBar.OrNone()?.Show(normalized.Y, View.Size.Y / MathF.Max(1, ContentArea.Size.Y));
        Scrolled.Call(normalized);
    }

    void FollowBar(float value) => NormalizedPosition = NormalizedPosition with { Y = value };

    void Move(Vector2 way)
    {
        way = new Vector2(Horizontal ? way.X : 0, Vertical ? way.Y : 0);
        if (way != Vector2.Zero)
            Content!.AnchoredPosition += way;
    }

    /// <summary>The farther a content is pulled, the less it follows.</summary>
    Vector2 RubberBand(Vector2 excess)
    {
        var size = Vector2.Max(Vector2.One, View.Size);
        return excess / (Vector2.One + Vector2.Abs(excess) / size * 1.8f);
    }

    /// <summary>
    /// The offset back into bounds on one axis. Content that is smaller than the view is aligned by its pivot.
    /// </summary>
    static float Back(float start, float end, float viewStart, float viewEnd, float pivot)
    {
        var free = viewEnd - viewStart - (end - start);
        if (free >= 0)
            return viewStart + free * pivot - start;
        if (start > viewStart)
            return viewStart - start;
        return end < viewEnd ? viewEnd - end : 0;
    }
}
