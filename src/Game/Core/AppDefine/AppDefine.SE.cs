namespace Lumo;

public static partial class AppDefine
{
    /// <summary>Sound effects. The first three lie beside the program, the others in packages of their own.</summary>
    public static class SE
    {
        public const string DICISION_MUNY = "Sounds/SE/se_0001";
        public const string DICISION = "Sounds/SE/se_0002";
        public const string CANCEL = "Sounds/SE/se_0003";
        public const string RANKING_SLIDE = "se_0004";
        public const string COMMU_STROKE = "se_0005";
        public const string COMMU_PECK = "se_0006";
        public const string COMMU_GRAB = "se_0007";
        public const string COMMU_GIVE_SWEET = "se_0008";
        public const string COMMU_INTIMACY_UP = "se_0009";
        public const string COMMU_INTIMACY_MAX = "se_0010";
        public const string GIFT_OPEN = "se_0011";
        public const string HEART_USE = "se_0012";
        public const string PUZZLE_START_READY = "se_0013";
        public const string COUNT_DOWN = "se_0014";
        public const string PUZZLE_END = "se_0016";
        public const string PUZZLE_RESULT = "se_0050";
        public const string PIECE_TOUCH = "se_0017";
        public const string PIECE_UNION = "se_0018";
        public const string BOMB_GENERATE_01 = "se_0019";
        public const string BOMB_GENERATE_02 = "se_0020";
        public const string BOMB_GENERATE_03 = "se_0021";
        public const string BOMB_GENERATE_04 = "se_0022";
        public const string BOMB_GENERATE_05 = "se_0023";
        public const string BOMB_GENERATE_06 = "se_0024";
        public const string BOMB_GENERATE_07 = "se_0025";
        public const string BOMB_GENERATE_08 = "se_0026";
        public const string BOMB_GENERATE_09 = "se_0027";
        public const string BOMB_GENERATE_10 = "se_0028";
        public const string BOMB_GENERATE_11 = "se_0029";
        public const string BOMB_GENERATE_12 = "se_0030";
        public const string BOMB_GENERATE_13 = "se_0031";
        public const string BOMB_GENERATE_14 = "se_0032";
        public const string BOMB_GENERATE_15 = "se_0033";
        public const string BOMB_GENERATE_LV2 = "se_0034";
        public const string BOMB_GENERATE_LV3 = "se_0035";
        public const string BOMB_EXPLODE1 = "se_0036";
        public const string BOMB_EXPLODE2 = "se_0037";
        public const string BOMB_EXPLODE3 = "se_0038";
        public const string COIN_GET = "se_0039";
        public const string SKILL_CHARGE = "se_0040";
        public const string SKILL_START = "se_0041";
        public const string SKILL_START2 = "se_0042";
        public const string EX_ITEM_OCCUR = "se_0043";
        public const string EX_ITEM_USE = "se_0044";
        public const string SKILL_EFFECT = "se_0045";
        public const string TIME_EXTENDED_ADD = "se_0046";
        public const string TIME_EXTENDED_START = "se_0047";
        public const string LAST_BONUS = "se_0048";
        public const string LAST_BONUS_SKILL = "se_0049";
        public const string RESULT = "se_0050";
        public const string USER_LV_UP = "se_0051";
        public const string MISSION_CLEAR = "se_0052";
        public const string HIGHSCORE = "se_0053";
        public const string RANKING_UP = "se_0054";
        public const string SKILL_LV_UP = "se_0055";
        public const string GACHA_01 = "se_0056";
        public const string GACHA_02 = "se_0057";
        public const string GACHA_03 = "se_0058";
        public const string GACHA_04 = "se_0059";
        public const string EVENT_01 = "se_0060";
        public const string EVENT_02 = "se_0061";
        public const string COMMU_THROW = "se_0062";
        public const string COMMU_LANDING = "se_0063";
        public const string PUZZLE_START_GO = "se_0064";
        public const string PICO_HAMMER1 = "se_0065";
        public const string PICO_HAMMER2 = "se_0066";
    }
}
