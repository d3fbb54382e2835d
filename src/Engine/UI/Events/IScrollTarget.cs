namespace Engine;

/// <summary>A component that the mouse wheel moves.</summary>
public interface IScrollTarget
{
    void OnScroll(Pointer pointer, float amount);
}
