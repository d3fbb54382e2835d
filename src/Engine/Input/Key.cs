namespace Engine;

/// <summary>The keys that a text field needs besides letters.</summary>
public enum Key
{
    Backspace,
    Delete,
    Left,
    Right,
    Home,
    End,
    Enter,
    Escape,
}
