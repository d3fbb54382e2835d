using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Passes on what the player does in the window.</summary>
sealed class WindowInput : IDisposable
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

    readonly DesktopWatch _desktop = new();
    Vector2 _mouse;
    bool _isPressed;

    /// <summary>Takes what happened since the last call.</summary>
    public void Take()
    {
        _desktop.Listen();
        Raylib.PollInputEvents();
        // Taps are heard wherever they go. Another window may vanish by one, and leave ours under the mouse.
        if (!Raylib.IsCursorOnScreen())
            _desktop.ForgetTap();
        if (!Raylib.IsWindowFocused())
        {
            Drop();
            return;
        }
        TakeMouse(GameWindow.Fit(new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight())));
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
    public bool IsPutAway => Raylib.IsWindowMinimized() || _desktop.IsPutAway;

    public void Dispose() => _desktop.Dispose();

    static void Press(KeyboardKey key)
    {
        if (Keys.TryGetValue(key, out var ours))
            Input.Press(ours);
    }

    void TakeMouse(Rect frame)
    {
        var window = Raylib.GetMousePosition();
        var mouse = new Vector2(window.X - frame.X, frame.Top - window.Y) / frame.Size * Screen.Size;
        var isDown = Raylib.IsMouseButtonDown(MouseButton.Left);
        var isTapped = _desktop.HasMissedTap(isDown);
        if (mouse != _mouse)
            Input.Move(mouse);
        if (isDown && !_isPressed || isTapped)
            Input.Press(mouse);
        if (!isDown && _isPressed || isTapped)
            Input.Release(mouse);
        (_mouse, _isPressed) = (mouse, isDown);
    }

    /// <summary>Another window has taken over; a finger held here must not stay down for good.</summary>
    void Drop()
    {
        if (_isPressed)
            Input.Cancel();
        _isPressed = false;
    }
}
