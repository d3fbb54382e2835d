namespace Server.Features;

/// <summary>What a character in the room can be doing; the names are the client's, in capitals.</summary>
public enum Mood
{
    Stand,
    Sit,
    Sleep,
    Dance,
    Walk,
    Run,
    Joy,
    Angry,
}
