using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Everything that is drawn, from the back to the front: by camera, sorting order, distance (farthest first) and place
/// in the tree. It needs no window; touches go by it too, from the last entry to the first.
/// </summary>
public static class DrawOrder
{
    /// <summary>Distances this fine count as equal, so that rounding can't reorder things on one plane.</summary>
    const float StepsPerUnit = 4096;

    static readonly List<Renderer> Renderers = [];
    static readonly List<UInt128> Keys = [];
    static readonly List<DrawEntry> Entries = [];

    /// <summary>The order as it is right now. The span is good until the next reading.</summary>
    public static ReadOnlySpan<DrawEntry> Current
    {
        get
        {
            // Layouts are settled first: they may show or hide objects, which must not happen while the list is built.
            Layouts.Settle();
            Keys.Clear();
            Entries.Clear();
            foreach (var renderer in Renderers)
                List(renderer);
            if (!IsSorted())
                Sort();
            return CollectionsMarshal.AsSpan(Entries);
        }
    }

    internal static void Add(Renderer renderer)
    {
        renderer.Slot = Renderers.Count;
        Renderers.Add(renderer);
    }

    internal static void Remove(Renderer renderer)
    {
        var last = Renderers[^1];
        Renderers[renderer.Slot] = last;
        last.Slot = renderer.Slot;
        Renderers.RemoveAt(Renderers.Count - 1);
        renderer.Slot = -1;
    }

    static void List(Renderer renderer)
    {
        if (renderer.Canvas is { } canvas)
        {
            if (canvas.Viewer is { IsWorking: true } viewer)
                List(renderer, viewer);
            return;
        }
        var layer = renderer.Object.Layer;
        foreach (var camera in Camera.Working)
        {
            if ((camera.Layers & layer) != 0)
                List(renderer, camera);
        }
    }

    static void List(Renderer renderer, Camera camera)
    {
        var sorted = renderer.Beneath.OrNone() ?? renderer;
        var inTree = sorted.OrderInTree * 2 + (sorted == renderer ? 1 : 0);
        var distance = Math.Clamp(sorted.DistanceFrom(camera) * StepsPerUnit, int.MinValue / 2, int.MaxValue / 2);
        var order = (uint)sorted.EffectiveOrder ^ 0x8000_0000;
        var nearness = (uint)(int.MaxValue - (long)MathF.Round(distance));
        Keys.Add(new UInt128((ulong)camera.Rank << 32 | order, (ulong)nearness << 32 | (uint)inTree));
        Entries.Add(new DrawEntry(camera, renderer));
    }

    static bool IsSorted()
    {
        var keys = CollectionsMarshal.AsSpan(Keys);
        for (var i = 1; i < keys.Length; i++)
        {
            if (keys[i] < keys[i - 1])
                return false;
        }
        return true;
    }

    static void Sort()
    {
        CollectionsMarshal.AsSpan(Keys).Sort(CollectionsMarshal.AsSpan(Entries));
        KeepOrder();
    }

    /// <summary>Arranges the renderers as they were sorted, so that the next frame finds them in order already.</summary>
    static void KeepOrder()
    {
        var next = 0;
        foreach (var (_, renderer) in Entries)
        {
            if (renderer.Slot < next)
                continue;
            var other = Renderers[next];
            (Renderers[renderer.Slot], other.Slot) = (other, renderer.Slot);
            (Renderers[next], renderer.Slot) = (renderer, next);
            next++;
        }
    }
}
