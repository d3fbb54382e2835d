using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>
/// Fingers, mouse, wheel and keys, as they are in this frame. The window (or a test) reports what happens when it
/// happens; each frame takes one phase of every finger, so that a tap shorter than a frame is still a press and a release.
/// </summary>
public static class Input
{
    /// <summary>The finger that the mouse's left button stands for.</summary>
    public const int Mouse = -1;

    static readonly List<Touch> Reported = [];
    static readonly List<Touch> Current = [];
    static readonly StringBuilder ReportedText = new();
    static readonly List<Key> ReportedKeys = [];
    static readonly List<Key> CurrentKeys = [];
    static float _reportedWheel;

    /// <summary>All fingers that are down or were lifted in this frame.</summary>
    public static IReadOnlyList<Touch> Touches => Current;

    /// <summary>Where the mouse is, pressed or not.</summary>
    public static Vector2 MousePosition { get; private set; }

    /// <summary>How far the wheel turned in this frame; up is positive.</summary>
    public static float Wheel { get; private set; }

    /// <summary>What was typed in this frame.</summary>
    public static string TypedText { get; private set; } = "";

    public static IReadOnlyList<Key> Keys => CurrentKeys;

    /// <summary>Whether the mouse or any finger is held.</summary>
    public static bool IsTouched => Current.Exists(static t => t.Phase <= TouchPhase.Stationary);

    public static void Press(Vector2 position, int finger = Mouse) => Report(finger, TouchPhase.Began, position);

    public static void Move(Vector2 position, int finger = Mouse) => Report(finger, TouchPhase.Moved, position);

    public static void Release(Vector2 position, int finger = Mouse) => Report(finger, TouchPhase.Ended, position);

    /// <summary>Ends all touches without a click, as when the window loses its focus.</summary>
    public static void Cancel()
    {
        foreach (var touch in Current)
        {
            if (touch.Phase <= TouchPhase.Stationary)
                Report(touch.Finger, TouchPhase.Canceled, touch.Position);
        }
    }

    public static void Scroll(float amount) => _reportedWheel += amount;

    public static void Type(string text) => ReportedText.Append(text);

    public static void Press(Key key) => ReportedKeys.Add(key);

    static void Report(int finger, TouchPhase phase, Vector2 position) =>
        Reported.Add(new Touch(finger, phase, position));
}
