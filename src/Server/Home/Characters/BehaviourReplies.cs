namespace Server.Features;

/// <summary>The two tables by which the client's room characters choose what to do next.</summary>
static class BehaviourReplies
{
    // How a mood counts among those that may follow another.
    const int None = 0;
    const int Main = 1;
    const int Side = 2;

    public static Reply[] Personalities(Behaviour behaviour) =>
        [.. behaviour.Personalities.Select((row, index) => Personality(row, index + 1))];

    public static Reply[] NextMoods(Behaviour behaviour) => [.. behaviour.Next.Select(NextMood)];

    static Reply Personality(Personality personality, int number)
    {
        var row = new Reply { ["PERSONALITY"] = number };
        foreach (var mood in Enum.GetValues<Mood>())
            row[Name(mood)] = (int)personality.To(mood);
        return row;
    }

    static Reply NextMood(NextMood next)
    {
        var row = new Reply
        {
            ["MODE"] = (int)next.Reaction,
            ["REFERENCE"] = (int)next.After,
            ["REFERENCE_STATE"] = Name(next.After),
            ["NORMAL_VALUE"] = next.Weight,
            ["USE_MODE1"] = next.OrOwnWay ? Side : None,
        };
        foreach (var mood in Enum.GetValues<Mood>())
            row[Name(mood)] =
                mood == next.Mostly ? Main
                : next.Else.Contains(mood) ? Side
                : None;
        return row;
    }

    static string Name(Mood mood) => mood.ToString().ToUpperInvariant();
}
