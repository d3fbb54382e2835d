using System.Numerics;

namespace Engine;

/// <summary>Brings what the fingers do to the interface elements under them, before anything else in a frame.</summary>
public static class Pointers
{
    static readonly Dictionary<int, Pointer> Down = [];

    /// <summary>
    /// Whether a finger was over an interface element when the frame began. Such a touch belongs to the interface and
    /// not to what lies behind.
    /// </summary>
    public static bool IsOverUI(int finger) =>
        Down.TryGetValue(finger, out var pointer)
            ? pointer.Over is not null
            : finger == Input.Mouse && HitTest.Frontmost(Input.MousePosition).Element is not null;

    /// <summary>Whether a finger came down in this frame, wherever it was.</summary>
    public static bool HasNewPress
    {
        get
        {
            foreach (var touch in Input.Touches)
            {
                if (touch.Phase == TouchPhase.Began)
                    return true;
            }
            return false;
        }
    }

    /// <summary>Whether a finger is on an object or anything below it.</summary>
    public static bool IsPressing(SceneObject thing)
    {
        foreach (var pointer in Down.Values)
        {
            if (pointer.Over?.Object.IsWithin(thing) ?? false)
                return true;
        }
        return false;
    }

    /// <summary>All touchable elements at a screen point, the frontmost first.</summary>
    public static List<Graphic> HitsAt(Vector2 point) => HitTest.All(point);

    /// <summary>Clicks the nearest thing that takes clicks, at an object or above it. False if there is none.</summary>
    public static bool Click(SceneObject thing)
    {
        var target = Recipients.Nearest<IPointerTarget>(thing);
        Recipients.Tell<IPointerTarget>(target, new Pointer(), static (t, p) => t.OnPointerClick(p));
        return target is not null;
    }

    internal static void Update()
    {
        foreach (var (finger, pointer) in Down)
        {
            if (pointer.IsLifted)
                Down.Remove(finger);
        }
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
                Down[touch.Finger] = new Pointer();
            if (Down.TryGetValue(touch.Finger, out var pointer))
                pointer.Follow(touch);
        }
        if (Input.Wheel != 0)
            Scroll();
    }

    internal static void Reset() => Down.Clear();

    static void Scroll()
    {
        var target = Recipients.Nearest<IScrollTarget>(HitTest.Frontmost(Input.MousePosition).Element?.Object);
        Recipients.Tell<IScrollTarget>(target, new Pointer(), static (t, p) => t.OnScroll(p, Input.Wheel));
    }
}
