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
        block["EVENT_ITEM_CHARACTER_MAX"] = piece.Max;
        block["EVENT_TIME_EXTENSION_CHEER"] = piece.Cheer;
    }
}
