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

    int Across => 1 - Along;

    float AlignAcross => (Along == 0 ? (int)Align / 3 : (int)Align % 3) / 2f;

    protected sealed override void Arrange(List<Place> items)
    {
        var (content, shares) = Measure(items);
        var free = shares > 0 ? MathF.Max(0, Room[Along] - content[Along]) : 0;
        content[Along] += free;
        var at = Begin(content);
        foreach (var item in items)
        {
            var size = MinSize(item);
            if (free > 0)
                size[Along] += free * Share(item) / shares;
            if (_stretch)
                size[Across] = content[Across];
            var aside = Vector2.Zero;
            aside[Across] = (content[Across] - size[Across]) * AlignAcross;
            Put(item, at + aside, size);
            at[Along] += size[Along] + _spacing;
        }
    }

    /// <summary>The size of all children together, and how many shares of the free room they want.</summary>
    (Vector2 Content, float Shares) Measure(List<Place> items)
    {
        var content = Vector2.Zero;
        var shares = 0f;
        foreach (var item in items)
        {
            var size = MinSize(item);
            content[Along] += size[Along];
            content[Across] = MathF.Max(content[Across], size[Across]);
            shares += Share(item);
        }
        content[Along] += _spacing * Math.Max(0, items.Count - 1);
        if (_stretch)
            content[Across] = Room[Across];
        return (content, shares);
    }

    static float Share(Place item) => item.Object.Get<LayoutItem>()?.Share ?? 0;

    /// <summary>The child's own size; one that shares in the free room begins with the least it needs.</summary>
    Vector2 MinSize(Place item)
    {
        var size = item.Size;
        if (item.Object.Get<LayoutItem>() is not { } wishes)
            return size;
        if (wishes.Share > 0)
            size[Along] = 0;
        return Vector2.Max(size, new Vector2(0, wishes.MinHeight));
    }
}
