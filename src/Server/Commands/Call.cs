namespace Server.Commands;

/// <summary>
/// What a command works with: the sender, the other players, the tables, the time, and the reply being written.
/// </summary>
public sealed partial class Call(FeatureTypes features)
{
    ICounter[]? _counters;

    /// <summary>The platform's key of the sender.</summary>
    public required string Mid { get; init; }

    /// <summary>The token that the sender got with an earlier reply, and has sent back.</summary>
    public string LockToken { get; init; } = "";

    /// <summary>
    /// The sender's record. What a command changes here is stored when it succeeds, and dropped when it is refused. At
    /// the title screen the sender may have no account yet: then the record is empty, and its user id is 0.
    /// </summary>
    public required PlayerRecord Player { get; set; }

    /// <summary>The records of other players, which are stored or dropped together with the sender's.</summary>
    public required OpenPlayers Players { get; init; }

    public required MasterData Master { get; init; }

    /// <summary>The world's time when the command began.</summary>
    public required DateTime Now { get; init; }

    public DateOnly Today => DateOnly.FromDateTime(Now);

    /// <summary>For what is drawn once and then stored, like a gacha's prize. Tests seed it.</summary>
    public required Random Random { get; init; }

    /// <summary>The address under which this client reaches the server, with a "/" at its end.</summary>
    public required string Root { get; init; }

    /// <summary>The map that the client finds under "RESULT".</summary>
    public Reply Reply { get; } = new();

    /// <summary>The few values that the client wants beside "RESULT".</summary>
    public Reply Envelope { get; } = new();

    ICounter[] Counters =>
        _counters ??= [.. features.Counters.Select(type => (ICounter)Activator.CreateInstance(type, this)!)];

    /// <summary>Draws one of a list with <see cref="Random"/>.</summary>
    public T Pick<T>(IReadOnlyList<T> from) => from[Random.Next(from.Count)];

    /// <summary>The whole seconds until a time, for the countdowns of the client.</summary>
    public int SecondsUntil(DateTime time) => (int)(time - Now).TotalSeconds;

    /// <summary>
    /// The full address of a picture, named by its path below the picture folder without the file's ending.
    /// </summary>
    public string PictureUrl(string name) => $"{Root}pictures/{name}";

    /// <summary>Says that the sender has done something. Every <see cref="ICounter"/> hears of it.</summary>
    public void Report(Condition what, long amount = 1)
    {
        foreach (var counter in Counters)
            counter.Count(what, amount);
    }

    /// <summary>This command's counter of a kind, which knows what the reports so far have completed.</summary>
    public T Counter<T>()
        where T : ICounter => Counters.OfType<T>().Single();

    internal void FinishCounters()
    {
        foreach (var counter in _counters ?? [])
            counter.Finish();
    }
}
