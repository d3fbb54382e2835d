using System.Numerics;

namespace Engine;

/// <summary>Gives the children of its object their places, and on demand takes their size for itself.</summary>
public abstract class Layout : Arranger
{
    /// <summary>Rounding may move things by less than this without anybody caring.</summary>
    const float Tolerance = 0.001f;

    // Layouts run one after the other, so they can share the list.
    static readonly List<Place> Items = [];

    Vector4 _padding;
    TextAnchor _align;
    bool _fitWidth;
    bool _fitHeight;

    /// <summary>Room kept free at the left, bottom, right and top.</summary>
    public Vector4 Padding
    {
        get => _padding;
        set => Change(ref _padding, value);
    }

    /// <summary>Where the children stand together if there is more room than they need.</summary>
    public TextAnchor Align
    {
        get => _align;
        set => Change(ref _align, value);
    }

    /// <summary>Makes the object as wide as its content.</summary>
    public bool FitWidth
    {
        get => _fitWidth;
        set => Change(ref _fitWidth, value);
    }

    public bool FitHeight
    {
        get => _fitHeight;
        set => Change(ref _fitHeight, value);
    }

    /// <summary>The object's size without the padding.</summary>
    protected Vector2 Room => Place.Size - PaddingSize;

    Vector2 PaddingSize => new(_padding.X + _padding.Z, _padding.Y + _padding.W);

    protected internal sealed override void Arrange()
    {
        if (!Enabled || IsGone)
            return;
        Items.Clear();
        foreach (var child in Object.Children)
        {
            if (child is { Active: true, IsGone: false })
                Items.Add(child.Place);
        }
        Arrange(Items);
    }

    protected abstract void Arrange(List<Place> items);

    /// <summary>
    /// Takes the content's size where that is wanted, and answers where the content begins: its distance from the
    /// object's upper left corner.
    /// </summary>
    protected Vector2 Begin(Vector2 content)
    {
        var size = Place.Size;
        var wanted = content + PaddingSize;
        wanted = new Vector2(_fitWidth ? wanted.X : size.X, _fitHeight ? wanted.Y : size.Y);
        if (Differ(size, wanted))
            Place.Size = wanted;
        var free = wanted - PaddingSize - content;
        var share = new Vector2((int)_align % 3, (int)_align / 3) / 2;
        return new Vector2(_padding.X, _padding.W) + free * share;
    }

    /// <summary>Puts a child's rectangle at a distance from the object's upper left corner.</summary>
    protected void Put(Place item, Vector2 from, Vector2 size)
    {
        if (Differ(item.Size, size))
            item.Size = size;
        var room = Place.Rect;
        var pivot = item.Pivot * size;
        var at = new Vector2(room.X + from.X + pivot.X, room.Top - from.Y - size.Y + pivot.Y);
        var local = item.LocalPosition;
        if (Differ(new Vector2(local.X, local.Y), at))
            item.LocalPosition = new Vector3(at, local.Z);
    }

    static bool Differ(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) > Tolerance * Tolerance;
}
