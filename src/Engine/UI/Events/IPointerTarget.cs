namespace Engine;

/// <summary>
/// A component that fingers can press. The nearest object with such components, from the touched element upwards, gets
/// these calls; each component implements those that it needs.
/// </summary>
public interface IPointerTarget
{
    void OnPointerDown(Pointer pointer) { }

    /// <summary>The finger moved while it was pressed here.</summary>
    void OnPointerMove(Pointer pointer) { }

    void OnPointerUp(Pointer pointer) { }

    void OnPointerEnter(Pointer pointer) { }

    /// <summary>The finger left, or a drag took it away.</summary>
    void OnPointerExit(Pointer pointer) { }

    /// <summary>Pressed and released here, with no drag between.</summary>
    void OnPointerClick(Pointer pointer) { }
}
