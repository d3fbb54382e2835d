namespace Server.Features;

/// <summary>The steps of the tutorial at which the server does something; the numbers are the client's.</summary>
static class TutorialSteps
{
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

    /// <summary>The home screen shows no news during the guided part, so they wait for its end.</summary>
    public static bool SeesHomeNews(this PlayerRecord player) => player.TutorialStep >= Free;
}
