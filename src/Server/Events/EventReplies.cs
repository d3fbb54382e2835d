namespace Server.Features;

/// <summary>What several kinds of events send alike.</summary>
static class EventReplies
{
    const string UsualScript = "event";
    const int UsualWeight = 1000;

    /// <summary>None in a week without an event.</summary>
    public static IEventRules? Of(this IEnumerable<IEventRules> kinds, WeeklyEvent weekly) =>
        kinds.FirstOrDefault(rules => rules.Kind == weekly.Kind);

    /// <summary>One of an event's pieces as the start record names it.</summary>
    public static Reply DescribePiece(
        this Call call,
        int id,
        string name,
        int weight = UsualWeight,
        string script = UsualScript
    ) =>
        new()
        {
            ["ID"] = id,
            ["NAME"] = name,
            ["CREATE_RATIO"] = weight,
            ["SCRIPT"] = call.Master.Scripts[script],
        };

    /// <summary>Names above the board what the play counts for, so that the client can count on from the progress.</summary>
    public static void AddGoal(this Reply block, EventMission mission, long progress)
    {
        // A best begins anew in each play.
        block.AddGoal(mission.Detail, mission.Goal, mission.Condition.KeepsBest() ? 0 : mission.Open(progress));
        block["EVENT_MISSION_CONDITION"] = (int)mission.Condition;
    }

    /// <summary>The same for the event's own pieces.</summary>
    /// <param name="goal">None if the more the better.</param>
    public static void AddGoal(this Reply block, string text, int? goal = null, long progress = 0)
    {
        block["EVENT_MISSION_GOAL"] = text;
        (block["EVENT_MISSION_CLEAR"], block["EVENT_MISSION_POINT"]) = (goal ?? 0, progress);
    }

    /// <summary>How many of an event's pieces the play has popped.</summary>
    public static int Popped(this PlayReport report, int pieceId)
    {
        var index = Array.IndexOf(report.EventPieceIdCsv ?? [], pieceId);
        return index < 0 ? 0 : report.EventPieceCountCsv![index];
    }

    /// <summary>Lets the one piece of an event fall in a play.</summary>
    public static void AddPiece(this Reply block, Call call, EventPiece piece)
    {
        block["EVENT_ITEM_CHARACTER"] = call.DescribePiece(piece.Id, piece.Name);
        block["EVENT_ITEM_CHARACTER_HP"] = piece.Hits;
        block["EVENT_ITEM_CHARACTER_RELOAD"] = piece.Spacing;
        block["EVENT_ITEM_CHARACTER_MAX"] = piece.Most;
        block["EVENT_TIME_EXTENSION_CHEER"] = piece.Cheer;
    }
}
