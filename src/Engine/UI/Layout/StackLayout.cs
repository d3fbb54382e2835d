using System.Numerics;

namespace Engine;

/// <summary>Children one behind the other. They keep their own sizes unless told otherwise.</summary>
public abstract class StackLayout : Layout
{
    float _spacing;
    bool _stretch;

    public float Spacing
    {
        get => _spacing;
        set => Change(ref _spacing, value);
    }

    /// <summary>Has every child fill the room across.</summary>
    public bool Stretch
    {
        get => _stretch;
        set => Change(ref _stretch, value);
    }

    /// <summary>The direction of the stack: 0 is x, 1 is y.</summary>
    protected abstract int Along { get; }

    protected sealed override void Arrange(List<Place> items)
    {
        var (along, across) = (Along, 1 - Along);
        var content = Vector2.Zero;
        var shares = 0f;
        foreach (var item in items)
        {
            var size = LeastSize(item);
            content[along] += size[along];
            content[across] = MathF.Max(content[across], size[across]);
            shares += Share(item);
        }
        content[along] += _spacing * Math.Max(0, items.Count - 1);
        var free = MathF.Max(0, Room[along] - content[along]);
        if (shares > 0)
            content[along] += free;
        var at = Begin(content);
        foreach (var item in items)
        {
            var size = LeastSize(item);
            if (shares > 0)
                size[along] += free * Share(item) / shares;
            if (_stretch)
                size[across] = Room[across];
            var from = at;
            if (!_stretch)
                from[across] += (content[across] - size[across]) * AlignAcross;
            else
                from[across] = across == 0 ? Padding.X : Padding.W;
            Put(item, from, size);
            at[along] += size[along] + _spacing;
        }
    }

    float AlignAcross => (Along == 0 ? (int)Align / 3 : (int)Align % 3) / 2f;

    static float Share(Place item) => item.Object.Get<LayoutItem>()?.Share ?? 0;

    /// <summary>The child's own size; one that shares in the free room begins with the least it needs.</summary>
    Vector2 LeastSize(Place item)
    {
        var size = item.Size;
        if (item.Object.Get<LayoutItem>() is not { } wishes)
            return size;
        if (wishes.Share > 0)
            size[Along] = 0;
        return Vector2.Max(size, new Vector2(wishes.MinWidth, wishes.MinHeight));
    }
}
