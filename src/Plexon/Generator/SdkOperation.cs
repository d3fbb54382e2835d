namespace Plexon.Generator;

/// <summary>One entry of a native library, with the member that calls it and what answers it.</summary>
sealed record SdkOperation(SdkLine Line, string Entry, SdkType Result, List<SdkParameter> Parameters)
{
    /// <summary>The game's name for it; for a constructor the name of its inner half.</summary>
    public required string Name { get; init; }
    public string Modifiers { get; init; } = "public";
    public bool IsStatic { get; init; }
    public bool IsConstructor { get; init; }

    /// <summary>Whether the proxy checks for a pending error after the call.</summary>
    public bool Checks { get; init; }

    /// <summary>What the service does, as an expression over "me" and the arguments.</summary>
    public required Func<IEnumerable<string>, string> Does { get; init; }

    /// <summary>The record itself is the result.</summary>
    public bool ReturnsSelf { get; init; }

    public SdkParameter? Answer => Parameters.Find(parameter => parameter.Callback is not null);
}
