namespace Server.Features;

/// <summary>When a companion's skill counts; the numbers are the client's.</summary>
public enum PassiveWhen
{
    GameEnd = 1,
    Game = 2,
    Union = 3,
    Explode = 4,
    Spark = 5,
}
