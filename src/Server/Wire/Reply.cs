namespace Server.Wire;

/// <summary>A map on its way to the client: whole numbers, floats, truth values, texts, maps and lists of maps.</summary>
public sealed class Reply : Dictionary<string, object?>;
