namespace Lumo;

/// <summary>How a versus play has ended. The server says who has played; the play itself adds the rest.</summary>
public sealed class BattleEndData : BaseData<BattleEndData>
{
    public UserInfoData Player { get; set; } = new();
    public UserInfoData Opponent { get; set; } = new();

    /// <summary>The player had challenged the rival as a friend.</summary>
    public bool IsNominator { get; set; }
    public CharacterData CharacterMain { get; set; } = new();
    public CharacterData CharacterSub { get; set; } = new();
    public int UseSkillCount { get; set; }
    public float GamePlayTime { get; set; }

    public override BattleEndData SetData(DBResult r)
    {
        Player = new UserInfoData().SetData(r.GetMap("PLAYER"));
        Opponent = new UserInfoData().SetData(r.GetMap("OPPONENT"));
        IsNominator = r.GetValue("IS_NOMINATOR", 0) == 1;
        return this;
    }

    public sealed class UserInfoData : BaseData<UserInfoData>
    {
        public string MID { get; set; } = "";
        public string Name { get; set; } = "";
        public string IconURL { get; set; } = "";
        public int MainCharacterID { get; set; }

        /// <summary>How much of the side's board lay under shields in the end.</summary>
        public int ShieldPercent { get; set; }
        public bool IsGiveUp { get; set; }

        public override UserInfoData SetData(DBResult r)
        {
            MID = r.GetValue("MID", "");
            Name = PlayerProfile.CleanName(r.GetValue("NAME", ""));
            IconURL = r.GetValue("ICON_URL", "");
            MainCharacterID = r.GetValue("MAIN_ID", 0);
            return this;
        }
    }
}
