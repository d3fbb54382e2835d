namespace Engine;

/// <summary>What a child wants from the layout that it stands in.</summary>
public sealed class LayoutItem : Component
{
    float _minHeight;
    float _share;

    public float MinHeight
    {
        get => _minHeight;
        set => Change(ref _minHeight, value);
    }

    /// <summary>Lets the child grow: the room that is left is shared out by these numbers.</summary>
    public float Share
    {
        get => _share;
        set => Change(ref _share, value);
    }

    void Change<T>(ref T field, T value)
    {
        field = value;
        Object?.Parent?.Place.ContentChanged();
    }
}
