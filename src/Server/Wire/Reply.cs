namespace Server.Wire;

/// <summary>A map on its way to the client: whole numbers, floats, truth values, texts, maps and lists.</summary>
public sealed class Reply : Dictionary<string, object?>;
