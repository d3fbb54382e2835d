namespace Engine;

/// <summary>Something that the player operates. It shows by its image whether it is pressed or out of use.</summary>
public abstract class Control : Component, IPointerTarget
{
    /// <summary>Whether the control reacts to touches. It stops them either way.</summary>
    public bool Interactable { get; set; } = true;

    public Transition Transition { get; set; }

    /// <summary>The image that shows the state; the object's own one if none is named.</summary>
    public Image? Target { get; set; }

    public Sprite? PressedSprite { get; set; }

    public Sprite? DisabledSprite { get; set; }

    public Color PressedTint { get; set; } = new(0.8f, 0.8f, 0.8f);

    public Color DisabledTint { get; set; } = new(0.6f, 0.6f, 0.6f, 0.8f);

    public float PressedScale { get; set; } = 0.94f;

    /// <summary>Has the control look as it can be used now.</summary>
    internal virtual void ShowState() { }
}
