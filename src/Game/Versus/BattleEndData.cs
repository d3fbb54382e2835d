namespace Lumo;

/// <summary>How a versus play has ended.</summary>
public sealed class BattleEndData
{
    public CharacterData CharacterMain { get; set; } = new();
    public CharacterData CharacterSub { get; set; } = new();
    public int UseSkillCount { get; set; }
    public float GamePlayTime { get; set; }
    public UserInfoData Opponent { get; set; } = new();

    public sealed class UserInfoData
    {
        public string MID { get; set; } = "";
    }
}
