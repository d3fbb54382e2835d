namespace Engine;

/// <summary>Gives its object or the children their rectangles, anew whenever something about them has changed.</summary>
public abstract class Arranger : Component
{
    /// <summary>It also has to run when only the parent's size has changed.</summary>
    protected internal virtual bool FollowsParentSize => false;

    protected internal abstract void Arrange();

    protected internal override void OnCreate() => Place.Layout = this;

    protected internal override void OnEnable() => Place.ContentChanged();

    protected internal override void OnDestroy()
    {
        if (Place.Layout == this)
            Place.Layout = null;
    }

    /// <summary>Sets a field, and has the layout run if the value is new.</summary>
    protected void Change<T>(ref T field, T value)
    {
        field = value;
        if (Object is not null)
            Place.ContentChanged();
    }
}
