namespace Engine;

/// <summary>How a control shows that it is pressed or out of use.</summary>
public enum Transition
{
    None,
    Tint,
    Sprite,
    Scale,
}
