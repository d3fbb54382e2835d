namespace Lumo;

/// <summary>Fixes the drawing order of the renderer beside it.</summary>
public sealed class OrderInLayer : Component
{
    public int orderInLayer { get; set; } = 2;

    protected override void OnCreate() => Get<Renderer>()?.SortingOrder = orderInLayer;
}
