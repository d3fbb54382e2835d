namespace Server.Features;

/// <summary>What a companion's skill raises; the numbers are the client's.</summary>
public enum PassiveWhat
{
    CharacterExp = 1,
    PieceScore = 2,
    TotalScore = 3,
    TotalCoins = 4,
    PlayerExp = 5,
}
