namespace Server.Features;

/// <summary>The steps of the tutorial at which the server does something; the numbers are the client's.</summary>
static class TutorialSteps
{
    /// <summary>The lessons on the board are over, of which the last ends in a play of the player's own.</summary>
    public const int LessonsDone = 60;

    /// <summary>From here on the room's first character has a gift.</summary>
    public const int RoomGift = 80;
    public const int FirstDraw = 100;
    public const int ChooseLeader = 110;
    public const int ChooseCompanion = 120;

    /// <summary>The guided part is over, and the player is free to play.</summary>
    public const int Free = 130;

    /// <summary>The lesson on the room's editor is given from a level on, and is done when a room has been saved.</summary>
    public const int RoomLessonLevel = 3;
    public const int RoomLessonDone = 140;
    public const int Last = 150;

    /// <summary>The steps that the client saves, each with the mission that it ends. Other commands save the rest.</summary>
    public static readonly IReadOnlyDictionary<int, Condition?> Saved = new Dictionary<int, Condition?>
    {
        [10] = null,
        [20] = Condition.TutorialStep10,
        [30] = Condition.TutorialStep20,
        [40] = Condition.TutorialStep30,
        [50] = Condition.TutorialStep40,
        [LessonsDone] = null,
        [70] = Condition.TutorialStep60,
        [RoomGift] = Condition.TutorialStep70,
        [90] = null,
        [FirstDraw] = null,
        [Last] = null,
    };

    /// <summary>
    /// Stores that the player has come so far, and ends the missions on the way. The client leads on from a lesson also
    /// when its save was refused, so there may be several.
    /// </summary>
    public static void ReachTutorialStep(this Call call, int step)
    {
        foreach (var (saved, mission) in Saved)
        {
            if (saved > call.Player.TutorialStep && saved <= step && mission is not null)
                call.Report(mission.Value);
        }
        call.Player.TutorialStep = Math.Max(call.Player.TutorialStep, step);
    }

    /// <summary>The home screen shows no news during the guided part, so they wait for its end.</summary>
    public static bool SeesHomeNews(this PlayerRecord player) => player.TutorialStep >= Free;
}
