using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>The two teams of a showdown.</summary>
public sealed class ShowdownTheme
{
    /// <summary>Also names the package with the teams' pictures.</summary>
    [Range(1, 99_999)]
    public required int Id { get; init; }

    public required string TeamA { get; init; }

    public required string TeamB { get; init; }
}
