namespace Server.Commands;

/// <summary>The gate of a command, or of all commands of a controller. Without it a command is one of the game's.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Method)]
public sealed class ThroughAttribute(Gate gate) : Attribute
{
    public Gate Gate { get; } = gate;
}
