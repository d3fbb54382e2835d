namespace Engine.Tests;

/// <summary>Writes down which pointer events reach it.</summary>
public sealed class PointerLog : Component, IPointerTarget
{
    public List<string> Events { get; } = [];

    public void OnPointerDown(Pointer pointer) => Events.Add("down");

    public void OnPointerUp(Pointer pointer) => Events.Add("up");

    public void OnPointerEnter(Pointer pointer) => Events.Add("enter");

    public void OnPointerExit(Pointer pointer) => Events.Add("exit");

    public void OnPointerClick(Pointer pointer) => Events.Add("click");
}
