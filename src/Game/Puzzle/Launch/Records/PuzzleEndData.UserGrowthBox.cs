/*
 * Reads the score, its bonuses and the player's state on both sides of a play. SetData takes the
 * scores from the nested SCORE_RESULT map and everything else from the whole result. PuzzleEndData
 * reads this object before the rest and later compares the levels in Before and After to decide
 * which release notices home shows.
 */
namespace Lumo;

public sealed partial class PuzzleEndData
{
    /// <summary>The score with its bonuses, and the player before and after the play.</summary>
    public sealed class UserGrowthBox : BaseData<UserGrowthBox>
    {
        /// <summary>With all bonuses.</summary>
        public long Score { get; set; }
        public long HighScore { get; set; }
        public long WeeklyScore { get; set; }
        public bool IsHighScore { get; set; }
        public float LVBonusRatio { get; set; }
        public long LVBonusScore { get; set; }
        public float BoostCoinRatio { get; set; }
        public long BoostCoin { get; set; }
        public float BoostScoreRatio { get; set; }
        public long BoostScore { get; set; }

        /// <summary>The level's bonus from the next play on.</summary>
        public float AfterLVBonusRatio { get; set; }
        public long PassiveSkillScoreBonus { get; set; }
        public float PassiveSkillScoreBonusRatio { get; set; }
        public long PassiveSkillCoinBonus { get; set; }
        public long PassiveSkillEXPBonus { get; set; }
        public int LVUpHeart { get; set; }
        public int LVUpOpal { get; set; }
        public int APAfterPuzzle { get; set; }
        public UserData Before { get; set; } = new();
        public UserData After { get; set; } = new();

        public override UserGrowthBox SetData(DBResult r)
        {
            // The one part that the reply must have: without it NeedMap throws a FormatException,
            // and PuzzleEndData stops before it stores high scores or sends anything.
            ReadScores(r.NeedMap("SCORE_RESULT"));
            ReadBonuses(r);
            LVUpHeart = r.GetValue("LV_UP_HEART", 0);
            LVUpOpal = r.GetValue("LV_UP_OPAL", 0);
            APAfterPuzzle = r.GetValue("AP", 0);
            // The two states differ only in the ending of their keys, such as USER_LV_BEFORE and
            // USER_LV_AFTER.
            Before = ReadUser(r, "BEFORE");
            After = ReadUser(r, "AFTER");
            // The gains are set on After alone, once ReadUser has created it; in Before they stay
            // 0.
            After.DeltaEXPWithoutCampaign = r.GetValue("USER_DELTA_EXP_WITHOUT_CAMPAIGN", 0);
            After.DeltaEXPWithCampaign = r.GetValue("USER_DELTA_EXP_WITH_CAMPAIGN", 0);
            return this;
        }

        /// <summary>
        /// EXPRate is taken as a fraction just as it comes, unlike the ratios in ReadBonuses, which
        /// are divided by 1000.
        /// </summary>
        static UserData ReadUser(DBResult r, string when) =>
            new()
            {
                Coin = r.GetValue($"USER_COIN_{when}", 0),
                LV = r.GetValue($"USER_LV_{when}", 0),
                EXP = r.GetValue($"USER_EXP_{when}", 0),
                EXPRate = r.GetValue($"USER_EXP_RATE_{when}", 0f),
            };

        void ReadScores(DBResult scores)
        {
            Score = scores.GetValue("SCORE", 0L);
            HighScore = scores.GetValue("allHighScore", 0L);
            // A trial play shows 0 here whatever the server sends. PlayMode comes from the
            // enclosing class, which reads it from the shared setup, so the setup must still be
            // that of the finished play.
            WeeklyScore =
                PlayMode == PuzzleSetupInfo.PuzzlePlayMode.TRIAL ? 0 : scores.GetValue("currentHighScore", 0L);
            IsHighScore = scores.GetValue("IS_HIGHSCORE", 0) == 1;
        }

        void ReadBonuses(DBResult r)
        {
            // Ratios arrive as whole thousandths, so 1500 becomes 1.5 and 250 becomes 0.25, while
            // the bonus amounts beside them are taken unchanged.
            LVBonusRatio = r.GetThousandths("LV_SCORE_BONUS_RATIO");
            LVBonusScore = r.GetValue("LV_SCORE_BONUS", 0L);
            BoostCoinRatio = r.GetThousandths("BOOST_COIN_RATIO");
            BoostCoin = r.GetValue("BOOST_COIN", 0L);
            BoostScoreRatio = r.GetThousandths("BOOST_SCORE_RATIO");
            BoostScore = r.GetValue("BOOST_SCORE", 0L);
            // Despite its key, which does not mention a ratio, this is converted from thousandths
            // like the others.
            AfterLVBonusRatio = r.GetThousandths("USER_LV_AFTER_SCORE_BONUS");
            PassiveSkillScoreBonus = r.GetValue("PASSIVE_SKILL_SCORE_BONUS", 0L);
            PassiveSkillScoreBonusRatio = r.GetThousandths("PASSIVE_SKILL_SCORE_BONUS_RATIO");
            PassiveSkillCoinBonus = r.GetValue("PASSIVE_SKILL_COIN_BONUS", 0L);
            PassiveSkillEXPBonus = r.GetValue("PASSIVE_SKILL_EXP_BONUS", 0L);
        }

        public sealed class UserData
        {
            public long Coin { get; set; }
            public int LV { get; set; }
            public int EXP { get; set; }
            /// <summary>
            /// The gains with and without the campaign arrive as separate numbers; neither is
            /// worked out from EXP, here or in the reader.
            /// </summary>
            public int DeltaEXPWithoutCampaign { get; set; }
            public int DeltaEXPWithCampaign { get; set; }

            /// <summary>The progress within the level, from 0 to 1.</summary>
            public float EXPRate { get; set; }
        }
    }
}
