using System.ComponentModel.DataAnnotations;
using System.Globalization;

namespace Server.Features;

/// <summary>The lists of the mission screen.</summary>
public sealed class Missions
{
    readonly Dictionary<Mission, string> _details = [];

    /// <summary>What a mission without a text of its own says; {0} is its goal.</summary>
    public required Dictionary<Condition, string> Wordings { get; init; }

    /// <summary>Those of one condition are a ladder, with rising goals. Bests open in the order of this list.</summary>
    public required Mission[] Normal { get; init; }

    /// <summary>A day has one mission of each list, in turn.</summary>
    public required Mission[][] Daily { get; init; }

    /// <summary>What a character may ask for.</summary>
    [MinLength(1)]
    public required Mission[] Wishes { get; init; }

    /// <summary>Less than a day, since the client shows no days of the time left.</summary>
    [Range(1, 23)]
    public required int WishHours { get; init; }

    /// <summary>One for each lesson that can be played from the list; its id is the lesson's number.</summary>
    public required Mission[] Tutorial { get; init; }

    public required PanelSheet[] Sheets { get; init; }

    /// <summary>All whose progress a <see cref="MissionLog"/> keeps by their numbers; wishes carry their own.</summary>
    public IEnumerable<Mission> All() =>
        [.. Normal, .. Daily.SelectMany(turns => turns), .. Tutorial, .. Sheets.SelectMany(sheet => sheet.Panels)];

    public IEnumerable<Mission> DailyOn(DateOnly day) => Daily.Select(turns => turns[day.DayNumber % turns.Length]);

    /// <summary>
    /// The lowest open rung of each ladder of totals, and of a single one of bests, so that a good play doesn't clear them
    /// all. Each day it is the turn of the next in the list, so that nobody is stuck with what is too hard.
    /// </summary>
    public IEnumerable<Mission> OpenRungs(PlayerRecord player)
    {
        var ladders = Normal.GroupBy(rung => rung.Condition).ToLookup(ladder => ladder.Key.KeepsBest());
        var (totals, bests) = (ladders[false], ladders[true].ToList());
        var days = Math.Max(0, player.Missions.Day.DayNumber - player.Joined.DayNumber);
        var first = days % Math.Max(1, bests.Count);
        return [.. LowestOpen(totals), .. LowestOpen([.. bests[first..], .. bests[..first]]).Take(1)];

        IEnumerable<Mission> LowestOpen(IEnumerable<IEnumerable<Mission>> ladders) =>
            ladders
                .Select(ladder => ladder.FirstOrDefault(rung => !player.Missions.HasCleared(rung)))
                .OfType<Mission>();
    }

    public Mission? MissionOf(CharacterWish wish) => Array.Find(Wishes, mission => mission.Id == wish.Mission);

    public string DetailOf(Mission mission) => mission.Detail ?? _details[mission];

    /// <summary>Words every mission once: the whole lists go out with each visit to home.</summary>
    internal void WriteDetails()
    {
        foreach (var mission in All().Concat(Wishes).Where(mission => mission.Detail is null))
        {
            var goal = mission.Goal.ToString("N0", CultureInfo.InvariantCulture);
            _details[mission] = Wordings[mission.Condition].Replace("{0}", goal, StringComparison.Ordinal);
        }
    }
}
