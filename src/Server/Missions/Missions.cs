namespace Server.Features;

/// <summary>The lists of the mission screen.</summary>
public sealed class Missions
{
    public required Mission[] Normal { get; init; }

    /// <summary>They begin anew each day.</summary>
    public required Mission[] Daily { get; init; }

    /// <summary>One for each lesson that can be played from the list; its id is the lesson's number.</summary>
    public required Mission[] Tutorial { get; init; }

    public required PanelSheet[] Sheets { get; init; }

    public IEnumerable<Mission> All() =>
        [.. Normal, .. Daily, .. Tutorial, .. Sheets.SelectMany(sheet => sheet.Panels)];
}
