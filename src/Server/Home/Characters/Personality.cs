namespace Server.Features;

/// <summary>
/// The moods of others that a character joins in with, and those that it refuses. It ignores the rest.
/// </summary>
public sealed class Personality
{
    public required string Name { get; init; }

    public required Mood[] Handle { get; init; }

    public required Mood[] Refuse { get; init; }

    public Reaction To(Mood mood) =>
        Refuse.Contains(mood) ? Reaction.Refuse
        : Handle.Contains(mood) ? Reaction.Handle
        : Reaction.Normal;
}
