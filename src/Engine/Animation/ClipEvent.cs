namespace Engine;

/// <summary>A method that is called when a clip's time reaches it.</summary>
/// <param name="Method">A method of any component on the animator's object, with at most one argument.</param>
/// <param name="Argument">What the method gets, as text; none for a method without an argument.</param>
public sealed record ClipEvent(float Time, string Method, string? Argument, int Line);
