namespace Lumo;

/// <summary>Fixes the drawing order of the renderer beside it.</summary>
public sealed class OrderInLayer : Component
{
    public int orderInLayer { get; set; } = 2;

    protected override void OnCreate()
    {
        if (Get<Renderer>() is { } renderer)
            renderer.SortingOrder = orderInLayer;
    }
}
