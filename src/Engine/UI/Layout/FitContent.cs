namespace Engine;

/// <summary>Gives its object the size that the label or image on it prefers.</summary>
public sealed class FitContent : Component, ILayout
{
    bool _width;
    bool _height;

    public bool Width
    {
        get => _width;
        set => Change(ref _width, value);
    }

    public bool Height
    {
        get => _height;
        set => Change(ref _height, value);
    }

    void ILayout.Arrange()
    {
        if (!Enabled || Object.Get<Graphic>() is not { } graphic)
            return;
        var size = Place.Size;
        if (_width && size.X != graphic.PreferredWidth)
            Place.Size = size = size with { X = graphic.PreferredWidth };
        if (_height && size.Y != graphic.PreferredHeight)
            Place.Size = size with { Y = graphic.PreferredHeight };
    }

    protected internal override void OnCreate() => Place.Layout = this;

    protected internal override void OnEnable() => Place.ContentChanged();

    protected internal override void OnDestroy()
    {
        if (Place.Layout == this)
            Place.Layout = null;
    }

    void Change(ref bool field, bool value)
    {
        field = value;
        if (Object is not null)
            Place.ContentChanged();
    }
}
