namespace Server.Features;

/// <summary>What a character in the room can be doing; names and numbers are the client's, the names in capitals.</summary>
public enum Mood
{
    Stand = 1,
    Sit = 2,
    Sleep = 3,
    Joy = 6,
    Dance = 7,
    Walk = 8,
    Run = 9,
    Angry = 13,
}
