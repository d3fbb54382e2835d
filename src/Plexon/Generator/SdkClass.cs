namespace Plexon.Generator;

/// <summary>A class of the SDK as its description gives it: a heading and the lines under it.</summary>
sealed class SdkClass(SdkLine heading, string library)
{
    public required string Kind { get; init; }
    public required string Name { get; init; }

    /// <summary>The record that this one extends.</summary>
    public string? Base { get; init; }

    /// <summary>What a list holds.</summary>
    public string? Element { get; init; }

    /// <summary>The value of ServiceType by which a service is found.</summary>
    public string? Service { get; init; }

    /// <summary>Setters return the record, so that they can be chained.</summary>
    public bool IsFluent { get; init; }

    /// <summary>Families of members that it takes beside its own.</summary>
    public string[] Families { get; init; } = [];

    public SdkLine Heading => heading;
    public string Library => library;
    public List<SdkLine> Lines { get; } = [];

    public bool IsRecord => Kind is "record" or "list";
}
