using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Engine;

/// <summary>
/// Fingers, mouse, wheel and keys, as they are in this frame. The window (or a test) reports what happens when it
/// happens; each frame takes one phase of every finger, so a tap shorter than a frame is still a press and a release.
/// </summary>
public static class Input
{
    /// <summary>The finger that the mouse's left button stands for.</summary>
    public const int Mouse = -1;

    static readonly List<Touch> Current = [];
    static readonly List<Touch> Reported = [];
    static readonly List<Key> CurrentKeys = [];
    static readonly List<Key> ReportedKeys = [];
    static readonly StringBuilder ReportedText = new();
    static float _reportedWheel;

    /// <summary>All fingers that are down, and those that were lifted in this frame.</summary>
    public static ReadOnlySpan<Touch> Touches => CollectionsMarshal.AsSpan(Current);

    /// <summary>Where the mouse is, pressed or not.</summary>
    public static Vector2 MousePosition { get; private set; }

    /// <summary>How many notches the wheel turned in this frame; away from the player is positive.</summary>
    public static float Wheel { get; private set; }

    /// <summary>What was typed in this frame.</summary>
    public static string TypedText { get; private set; } = "";

    /// <summary>The keys pressed in this frame, repeats included.</summary>
    public static ReadOnlySpan<Key> Keys => CollectionsMarshal.AsSpan(CurrentKeys);

    public static void Press(Vector2 position, int finger = Mouse) => Report(finger, TouchPhase.Began, position);

    public static void Move(Vector2 position, int finger = Mouse) => Report(finger, TouchPhase.Moved, position);

    public static void Release(Vector2 position, int finger = Mouse) => Report(finger, TouchPhase.Ended, position);

    /// <summary>Takes all fingers away without a click, as when the window loses its focus.</summary>
    public static void Cancel()
    {
        Reported.Clear();
        foreach (var touch in Current)
        {
            if (touch.IsDown)
                Report(touch.Finger, TouchPhase.Canceled, touch.Position);
        }
    }

    public static void Scroll(float notches) => _reportedWheel += notches;

    public static void Type(string text) => ReportedText.Append(text);

    public static void Press(Key key) => ReportedKeys.Add(key);

    /// <summary>Makes what was reported since the last frame the input of this one.</summary>
    internal static void Advance()
    {
        (Wheel, _reportedWheel) = (_reportedWheel, 0);
        TypedText = ReportedText.Length == 0 ? "" : ReportedText.ToString();
        ReportedText.Clear();
        CurrentKeys.Clear();
        CurrentKeys.AddRange(ReportedKeys);
        ReportedKeys.Clear();
        Current.RemoveAll(static t => !t.IsDown);
        for (var i = 0; i < Current.Count; i++)
            Current[i] = Current[i] with { Phase = TouchPhase.Stationary, Movement = Vector2.Zero };
        Reported.RemoveAll(Take);
    }

    internal static void Reset()
    {
        Current.Clear();
        Reported.Clear();
        ReportedKeys.Clear();
        ReportedText.Clear();
        _reportedWheel = 0;
        MousePosition = Vector2.Zero;
        Advance();
    }

    static void Report(int finger, TouchPhase phase, Vector2 position) =>
        Reported.Add(new Touch(finger, phase, position));

    /// <summary>Takes an event into this frame, unless this frame already has a press or release of that finger.</summary>
    static bool Take(Touch report)
    {
        var at = Current.FindIndex(t => t.Finger == report.Finger);
        if (at >= 0 && Current[at].Phase is not (TouchPhase.Stationary or TouchPhase.Moved))
            return false;
        if (report.Finger == Mouse)
            MousePosition = report.Position;
        if (at >= 0 && report.Phase != TouchPhase.Began)
            Current[at] = report with { Movement = Current[at].Movement + report.Position - Current[at].Position };
        else if (at < 0 && report.Phase == TouchPhase.Began)
            Current.Add(report);
        return true;
    }
}
