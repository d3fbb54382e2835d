namespace Server.Commands;

/// <summary>Who may send a command, or all commands of a controller. Without it: <see cref="Access.Game"/>.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Method)]
public sealed class AccessAttribute(Access access) : Attribute
{
    public Access Access { get; } = access;
}
