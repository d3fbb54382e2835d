namespace Lumo;

/// <summary>What a passive skill raises.</summary>
public enum PassiveSkillValueType
{
    PieceEXP = 1,
    PieceScore = 2,
    TotalScore = 3,
    TotalCoin = 4,
    PlayerEXP = 5,
}
