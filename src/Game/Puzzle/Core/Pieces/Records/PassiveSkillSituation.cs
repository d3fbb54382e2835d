namespace Lumo;

/// <summary>When a passive skill works.</summary>
public enum PassiveSkillSituation
{
    GameEnd = 1,
    Game = 2,
    Union = 3,
    Explode = 4,
    Spark = 5,
}
