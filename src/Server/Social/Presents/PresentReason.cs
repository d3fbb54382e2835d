namespace Server.Features;

/// <summary>Why a present was given; the numbers are the client's.</summary>
public enum PresentReason
{
    None = 0,
    Mission = 1,
    Event = 2,
    LevelUp = 3,
    Ranking = 4,
    Score = 5,
    Social = 6,
    Login = 8,
    FirstPlay = 9,
    Character = 10,
    Friend = 11,
    Bingo = 14,
    RegularLogin = 15,
    SpecialLogin = 16,
    Showdown = 17,
    Debug = 20,
}
