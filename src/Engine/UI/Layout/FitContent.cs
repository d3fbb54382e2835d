/*
 * Copies the preferred width, height or both from the Graphic on the same object to its Place,
 * writing a size only where it differs. Either switch requests a new run through Change.
 */
namespace Engine;

/// <summary>Gives its object the size that the label or image on it prefers.</summary>
public sealed class FitContent : Arranger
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

    protected internal override void Arrange()
    {
        if (!Enabled || Object.Get<Graphic>() is not { } graphic)
            return;
        var size = Place.Size;
        if (_width && size.X != graphic.PreferredWidth)
            Place.Size = size = size with { X = graphic.PreferredWidth };
        // Builds on the size updated above, so a new width isn't undone here.
        if (_height && size.Y != graphic.PreferredHeight)
            Place.Size = size with { Y = graphic.PreferredHeight };
    }
}
