namespace Lumo;

/// <summary>Tells when a finger has stayed on an element for a while, once a press.</summary>
public sealed class LongTap : Component, IPointerTarget
{
    const float UNTIL_INVOKE = 0.8f;

    float _tapTime;

    public Listeners OnLongTap { get; } = new();

    public bool Pressed { get; set; }

    public void OnPointerDown(Pointer pointer) => (Pressed, _tapTime) = (true, 0);

    public void OnPointerUp(Pointer pointer) => Pressed = false;

    /// <summary>Resets the press: an element that is hidden while pressed gets no pointer-up.</summary>
    protected override void OnDisable() => Pressed = false;

    protected override void OnUpdate()
    {
        if (!Pressed || _tapTime >= UNTIL_INVOKE)
            return;
        _tapTime += Time.Delta;
        if (_tapTime >= UNTIL_INVOKE)
            OnLongTap.Call();
    }
}
