namespace Server.Features;

/// <summary>How far the player is with the missions, by their numbers.</summary>
public sealed class MissionLog
{
    /// <summary>Missions that were begun.</summary>
    public Dictionary<int, long> Values { get; set; } = [];

    public HashSet<int> Cleared { get; set; } = [];

    /// <summary>Cleared and paid, but not celebrated yet: the result of its battle or play has no place for it.</summary>
    public HashSet<int> Untold { get; set; } = [];

    /// <summary>The day that the daily missions belong to.</summary>
    public DateOnly Day { get; set; }

    /// <summary>The number of the panel sheet that is being played, from 1; 0 for none.</summary>
    public int Sheet { get; set; }

    /// <summary>Wishes of the player's characters.</summary>
    public List<CharacterWish> Wishes { get; set; } = [];

    /// <summary>The day of the last wish; there is one a day.</summary>
    public DateOnly WishDay { get; set; }

    public bool HasCleared(Mission mission) => Cleared.Contains(mission.Id);

    public bool HasCleared(PanelSheet sheet) => sheet.Panels.All(HasCleared);

    public long ValueOf(Mission mission) => HasCleared(mission) ? mission.Goal : Values.GetValueOrDefault(mission.Id);
}
