namespace Engine;

/// <summary>A component that is drawn. The draw order sorts it among all others; then it paints itself.</summary>
public abstract class Renderer : Component
{
    int _treeVersion = -1;
    int _orderInObject;

    /// <summary>Higher orders are drawn later. Interface elements take their canvas's order instead.</summary>
    public virtual int SortingOrder { get; set; }

    public Material? Material { get; set; }

    /// <summary>Has this drawn just before another, whatever its own order and distance: a shadow below its owner.</summary>
    public Renderer? Beneath { get; set; }

    /// <summary>The root canvas above this renderer, or none in world space.</summary>
    public Canvas? Canvas
    {
        get
        {
            LookAround();
            return field;
        }
        private set;
    }

    /// <summary>The nearest mask above this renderer, or none.</summary>
    public Mask? Mask
    {
        get
        {
            LookAround();
            return field;
        }
        private set;
    }

    /// <summary>The canvas whose order counts: the nearest that has one of its own.</summary>
    internal Canvas? Sorter
    {
        get
        {
            LookAround();
            return field;
        }
        private set;
    }

    /// <summary>Where the thing comes in the whole tree; several on one object keep their own order.</summary>
    internal int OrderInTree => Object.TreeOrder * 8 + Math.Min(7, _orderInObject);

    /// <summary>This renderer's index in the draw order's list, or -1.</summary>
    internal int Slot { get; set; } = -1;

    /// <summary>The order by which the thing is really sorted.</summary>
    protected internal virtual int EffectiveOrder => SortingOrder;

    /// <summary>What a player would see is wrong with it, such as a missing picture, or none. Tests ask all that shows.</summary>
    public virtual string? FindFlaw() => null;

    /// <summary>How far before the camera the thing counts.</summary>
    protected internal virtual float DistanceFrom(Camera camera) => camera.DistanceOf(Place.Position);

    /// <summary>Hands the painter what there is to see now. Called each frame, and only where there is a window.</summary>
    protected internal virtual void Paint(Painter painter) { }

    void LookAround()
    {
        if (_treeVersion == TreeOrder.Version)
            return;
        _treeVersion = TreeOrder.Version;
        (Canvas, Sorter, Mask) = (null, null, null);
        for (var at = Object; at is not null; at = at.Parent)
        {
            for (var i = 0; i < at.Components.Count; i++)
            {
                var component = at.Components[i];
                if (component == this)
                    _orderInObject = i;
                if (component is Canvas { IsWorking: true } canvas)
                {
                    Canvas = canvas;
                    if (Sorter is not { OwnOrder: true })
                        Sorter = canvas;
                }
                else if (component is Mask { IsWorking: true } mask && at != Object)
                {
                    Mask ??= mask;
                }
            }
        }
    }
}
