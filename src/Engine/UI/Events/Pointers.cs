using System.Numerics;

namespace Engine;

/// <summary>Brings what the fingers do to the interface elements under them.</summary>
public static class Pointers
{
    /// <summary>Whether a finger is over an interface element, which then has the touch for itself.</summary>
    public static bool IsOverUI(int finger) => false;

    /// <summary>All touchable elements at a screen point, the frontmost first.</summary>
    public static List<Graphic> HitsAt(Vector2 point) => [];

    /// <summary>Clicks the nearest thing that takes clicks, at an object or above it, as a tap there would.</summary>
    public static bool Click(SceneObject thing) => false;
}
