namespace Server.Features;

/// <summary>Chooses the characters whose pieces fill a board.</summary>
public static class BoardCast
{
    public const int Size = 5;

    /// <summary>
    /// Pieces this far apart are told apart at a glance, and more doesn't help. Chance decides among them, so that
    /// boards vary and all characters get their turn to grow.
    /// </summary>
    const float FarEnough = 40;

    /// <summary>
    /// Leader and companion, then the player's characters, then any: each time the one that looks least like those
    /// already chosen. A play with four kinds leaves out the last.
    /// </summary>
    /// <param name="companion">0 for none.</param>
    public static int[] Choose(Call call, int leader, int companion)
    {
        var all = call.Master.Characters;
        List<Character> cast = companion == 0 ? [all[leader]] : [all[leader], all[companion]];
        Fill(cast, call.Player.Characters.Select(owned => all[owned.Id]), call.Random);
        Fill(cast, all.Values.Where(character => character.From <= call.Today), call.Random);
        return [.. cast.Select(character => character.Id)];
    }

    static void Fill(List<Character> cast, IEnumerable<Character> from, Random random)
    {
        var candidates = from.ToArray();
        random.Shuffle(candidates);
        while (cast.Count < Size && candidates.Except(cast).MaxBy(DistanceToCast) is { } farthest)
            cast.Add(farthest);

        float DistanceToCast(Character candidate)
        {
            var colour = SeenColour.Of(candidate.Colours.MainNumber);
            return Math.Min(FarEnough, cast.Min(other => colour.DistanceTo(SeenColour.Of(other.Colours.MainNumber))));
        }
    }
}
