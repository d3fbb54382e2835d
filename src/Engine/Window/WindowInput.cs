using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Passes on what the player does in the window, which must be open.</summary>
sealed class WindowInput
{
    static readonly Dictionary<KeyboardKey, Key> Keys = new()
    {
        [KeyboardKey.Backspace] = Key.Backspace,
        [KeyboardKey.Delete] = Key.Delete,
        [KeyboardKey.Left] = Key.Left,
        [KeyboardKey.Right] = Key.Right,
        [KeyboardKey.Home] = Key.Home,
        [KeyboardKey.End] = Key.End,
        [KeyboardKey.Enter] = Key.Enter,
        [KeyboardKey.KpEnter] = Key.Enter,
        [KeyboardKey.Escape] = Key.Escape,
    };

    readonly bool _hasEvents = Listen();
    Vector2 _mouse;
    bool _isPressed;

    /// <summary>Takes what happened since the last call.</summary>
    public void Take()
    {
        Raylib.PollInputEvents();
        // A window that is minimised under the mouse may still count as focused.
        if (!Raylib.IsWindowFocused() || IsPutAway)
        {
            Drop();
            return;
        }
        TakeMouse();
        if (Raylib.GetMouseWheelMove() is not 0 and var notches)
            Input.Scroll(notches);
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            Input.Type(char.ConvertFromUtf32(letter));
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
            Press((KeyboardKey)key);
        foreach (var key in Keys.Keys)
        {
            if (Raylib.IsKeyPressedRepeat(key))
                Press(key);
        }
    }

    /// <summary>Whether the player has put the window away.</summary>
    public bool IsPutAway => Raylib.IsWindowMinimized() || XEvents.IsHidden;

    /// <summary>Whether the system tells of each press and release, and not only how the button is now.</summary>
    static bool Listen()
    {
        ButtonChange.Waiting.Clear();
        // The button's state is read on a Mac as well, should its view ever stop telling of clicks.
        if (OperatingSystem.IsMacOS())
            ViewClicks.Listen();
        if (!OperatingSystem.IsWindows())
            return XEvents.Listen();
        WindowMessages.Listen();
        return true;
    }

    static void Press(KeyboardKey key)
    {
        if (Keys.TryGetValue(key, out var ours))
            Input.Press(ours);
    }

    static Vector2 ToScreen(Vector2 inWindow)
    {
        var frame = GameWindow.Fit(new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()));
        return new Vector2(inWindow.X - frame.X, frame.Top - inWindow.Y) / frame.Size * Screen.Size;
    }

    /// <summary>Each press and release in its own place. Where there are no events, the button's latest state must do.</summary>
    void TakeMouse()
    {
        while (ButtonChange.Waiting.TryDequeue(out var change))
            Report(change);
        if (!_hasEvents && Raylib.IsMouseButtonDown(MouseButton.Left) != _isPressed)
            Report(new ButtonChange(!_isPressed, Raylib.GetMousePosition()));
        MoveTo(Raylib.GetMousePosition());
    }

    void Report(ButtonChange change)
    {
        MoveTo(change.Position);
        _isPressed = change.IsPress;
        if (_isPressed)
            Input.Press(_mouse);
        else
            Input.Release(_mouse);
    }

    void MoveTo(Vector2 inWindow)
    {
        var mouse = ToScreen(inWindow);
        if (mouse != _mouse)
            Input.Move(mouse);
        _mouse = mouse;
    }

    /// <summary>Another window has taken over; a finger held here must not stay down for good.</summary>
    void Drop()
    {
        ButtonChange.Waiting.Clear();
        if (_isPressed)
            Input.Cancel();
        _isPressed = false;
    }
}
