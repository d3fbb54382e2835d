namespace Server.Features;

/// <summary>How a character takes what another one does; the numbers are the client's.</summary>
public enum Reaction
{
    Normal = 1,
    Handle = 2,
    Refuse = 3,
}
