namespace Lumo;

public sealed partial class PlayendKpiData
{
    public enum L_TAG_CODE
    {
        PLAYEND = 0,
    }

    public enum L_GMOD_CODE
    {
        TUTORIAL = 0,
        SCENARIO = 1,
        EVENT = 2,
        SINGLE = 3,
        PVP = 4,
        TRIAL = 5,
    }

    public enum L_PWIN_CODE
    {
        WIN = 0,
        LOSE = 1,
        DRAW = 2,
    }

    public string L_TAG { get; private set; } = "";

    /// <summary>The player's level before the play, the kind of play and its outcome.</summary>
    public string L_ULV_S { get; private set; } = "";
    public string L_GMOD { get; private set; } = "";
    public string L_PWIN { get; private set; } = "";

    /// <summary>The score; the opals, coins and experience gained; the seconds played.</summary>
    public long L_SCR { get; private set; }
    public int L_CASH_G => 0;
    public long L_GOLD_G { get; private set; }
    public int L_EXPR_G { get; private set; }
    public int L_PTM { get; private set; }

    /// <summary>Whether it was the player's first play, and whether its time was extended.</summary>
    public string L_REP { get; private set; } = "";
    public string L_IREP { get; private set; } = "";

    /// <summary>The player's characters, the boosts, the skill, a friend's character, and the other kinds on the board.</summary>
    public List<L_CHARData> L_CHAR { get; } = [];
    public List<L_ITEMData> L_ITEM { get; } = [];
    public List<L_SKILLData> L_SKILL { get; } = [];
    public List<L_FCHARData> L_FCHAR { get; } = [];
    public List<L_LCHARData> L_LCHAR { get; } = [];

    /// <summary>Fevers, blasts by the bomb's level, poms, and blasts in fever.</summary>
    public int L_NFEV { get; private set; }
    public int L_EXPLD_LV1 { get; private set; }
    public int L_EXPLD_LV2 { get; private set; }
    public int L_EXPLD_LV3 { get; private set; }
    public int L_POM_MAX { get; private set; }
    public int L_POM_AVG { get; private set; }
    public int L_EXPLD_FEV { get; private set; }

    /// <summary>Taps, missed taps, and chains set off by a tap.</summary>
    public int L_TAP { get; private set; }
    public int L_MTAP { get; private set; }
    public int L_EXPLD_MNL { get; private set; }

    /// <summary>The items used on the board, and the pieces cleared.</summary>
    public int L_USE_TIME { get; private set; }
    public int L_USE_COIN { get; private set; }
    public int L_USE_SCR { get; private set; }
    public int L_DEL_MUNY { get; private set; }

    /// <summary>Combos, the longest and the average chain, and chains set off by their fuse.</summary>
    public int L_CMB_MAX { get; private set; }
    public int L_CMB_AVE { get; private set; }
    public int L_CHN_MAX { get; private set; }
    public int L_EXPLD_SM_AVE { get; private set; }
    public int L_EXPLD_AT { get; private set; }

    /// <summary>Refreshes of the board, and a piece's average score.</summary>
    public int L_USE_REF { get; private set; }
    public int L_SCR_MUNY_AVE { get; private set; }

    public readonly record struct L_CHARData(string L_CID, string L_LEV);

    public readonly record struct L_ITEMData(string L_IID, int L_CNT);

    public readonly record struct L_SKILLData(string L_SID, string L_LEV, int L_CNT);

    public readonly record struct L_FCHARData(string L_CID, string L_LEV);

    public readonly record struct L_LCHARData(string L_CID, string L_OWN);
}
