namespace Engine;

/// <summary>What a track moves: a property of an object, or a part of it.</summary>
/// <param name="Object">The object as templates refer to it: "Name/Child", or "." for the animator's own.</param>
/// <param name="Property">"at", "turn", "scale", "color", "shown", or a component's number such as "Image.FillAmount".</param>
/// <param name="First">Which of the property's numbers the track's first one is.</param>
/// <param name="IsAdded">Whether the values are added to what the template gives.</param>
readonly record struct TrackTarget(string Object, string Property, int First, bool IsAdded, int Line);
