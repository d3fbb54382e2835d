namespace Engine;

/// <summary>
/// A sheet of interface elements, 720 x 1280 units in size, that always fills its camera's view. A canvas within
/// another is no sheet of its own: it may only give what it holds an order of its own.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>The camera that the canvas stands before; none stands for the scene's main one.</summary>
    public Camera? Camera { get; set; }

    /// <summary>How far before the camera; closer canvases of the same order are drawn over farther ones.</summary>
    public float PlaneDistance { get; set; } = 100;

    /// <summary>Canvases with a higher order are drawn later. Within another canvas it counts once switched on.</summary>
    public int SortingOrder { get; set; }

    /// <summary>Switches on the own order of a canvas within another.</summary>
    public bool OwnOrder { get; set; }
}
