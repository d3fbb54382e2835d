namespace Server.Features;

/// <summary>Where a tip is shown; the numbers are the client's.</summary>
public enum TipPlace
{
    All = 0,
    Home = 1,
    Puzzle = 2,
    Multi = 3,
    Mission = 4,
    Event = 5,
    CharacterSelect = 6,
    Gacha = 7,
    Other = 8,
}
