namespace Server.Commands;

/// <summary>One command that the server carries out.</summary>
public sealed record Command(Gate Gate, Action<Call> Run);
