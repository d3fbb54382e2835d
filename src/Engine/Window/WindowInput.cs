using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Passes on what the player does in the window.</summary>
sealed class WindowInput
{
    static readonly (KeyboardKey Theirs, Key Ours)[] Keys =
    [
        (KeyboardKey.Backspace, Key.Backspace),
        (KeyboardKey.Delete, Key.Delete),
        (KeyboardKey.Left, Key.Left),
        (KeyboardKey.Right, Key.Right),
        (KeyboardKey.Home, Key.Home),
        (KeyboardKey.End, Key.End),
        (KeyboardKey.Enter, Key.Enter),
        (KeyboardKey.KpEnter, Key.Enter),
        (KeyboardKey.Escape, Key.Escape),
    ];

    Vector2 _mouse;
    bool _isPressed;

    /// <summary>Takes what happened since the last call. The frame is the part of the window that shows the game.</summary>
    public void Take(Rect frame)
    {
        if (!Raylib.IsWindowFocused())
        {
            Drop();
            return;
        }
        TakeMouse(frame);
        if (Raylib.GetMouseWheelMove() is not 0 and var notches)
            Input.Scroll(notches);
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            Input.Type(char.ConvertFromUtf32(letter));
        if (Raylib.IsKeyDown(KeyboardKey.LeftControl) && Raylib.IsKeyPressed(KeyboardKey.V))
            Input.Type(Raylib.GetClipboardText_());
        foreach (var (theirs, ours) in Keys)
        {
            if (Raylib.IsKeyPressed(theirs) || Raylib.IsKeyPressedRepeat(theirs))
                Input.Press(ours);
        }
    }

    void TakeMouse(Rect frame)
    {
        var window = Raylib.GetMousePosition();
        var mouse = new Vector2(window.X - frame.X, frame.Top - window.Y) / frame.Size * Screen.Size;
        var isDown = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (mouse != _mouse)
            Input.Move(mouse);
        if (isDown && !_isPressed)
            Input.Press(mouse);
        else if (!isDown && _isPressed)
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
