namespace Lumo;

/// <summary>The beginner's bingo card. Every command that can clear a cell hands its result to this record.</summary>
public sealed class UserBingoData
{
    /// <summary>The card has news. Whoever opens it clears this.</summary>
    public bool IsGoingToShowBingoDialog { get; set; }

    /// <summary>The lines in <see cref="BingoBonusList"/> wait to be celebrated.</summary>
    public bool IsGoingToShowBonusDialog { get; set; }
    public List<BingoMission> BingoList { get; set; } = [];
    public List<BingoBonus> BingoBonusList { get; set; } = [];
    public bool IsBingoComplete { get; set; }

    /// <summary>The cell that was cleared and not yet shown; 0 is none.</summary>
    public int CurrentClearBingo { get; set; }

    /// <param name="reply">The "RESULT" of any command.</param>
    /// <param name="forceOpen">Reads the card and has it shown even without news.</param>
    public void BingoNetResultHandler(DBResult reply, bool forceOpen)
    {
        if (IsBingoComplete || reply.GetListResult("BEGINNER_BINGO_RESULT") is null)
            return;
        List<DBResult> lines = [.. reply.GetRows("BEGINNER_BINGO_RESULT")];
        var cell = lines is [.., var last] ? last.GetValue("BINGO_ID", 0) : reply.GetValue("BEGINNER_BINGO_CLEAR", 0);
        var hasNews = lines.Count > 0 || cell != 0;
        if (hasNews)
            CurrentClearBingo = cell;
        if (lines.Count > 0)
            (IsGoingToShowBonusDialog, BingoBonusList) = (
                true,
                lines.ConvertAll(static line => new BingoBonus().SetData(line))
            );
        IsGoingToShowBingoDialog = hasNews || forceOpen;
        if (IsGoingToShowBingoDialog)
            BingoList = reply.GetRecords<BingoMission>("BEGINNER_BINGO_LIST");
        var user = Common.Inst.Data.User;
        user.MailNum = reply.GetValue("PRESENT_NUM", user.MailNum);
    }

    /// <summary>One cell of the card.</summary>
    public sealed class BingoMission : BaseData<BingoMission>
    {
        /// <summary>From 1 to 9, row by row from the top left.</summary>
        public int BingoID { get; set; }

        /// <summary>1 when the cell is cleared.</summary>
        public int Clear { get; set; }
        public string Mission { get; set; } = "";
        public int NeedLV { get; set; }

        public override BingoMission SetData(DBResult r)
        {
            BingoID = r.GetValue("BINGO_ID", 0);
            Clear = r.GetValue("CLEAR", 0);
            Mission = r.GetValue("TEXT", "");
            NeedLV = r.GetValue("NEED_LV", 0);
            return this;
        }
    }

    /// <summary>A completed line and its reward.</summary>
    public sealed class BingoBonus : BaseData<BingoBonus>
    {
        /// <summary>How many lines are complete with this one; 8 is the whole card.</summary>
        public int BingoNum { get; set; }
        public int ObjectType { get; set; }
        public int ObjectID { get; set; }
        public int ObjectAmount { get; set; }

        /// <summary>The line's cells: cell n is bit 9 − n.</summary>
        public int BingoBit { get; set; }

        public override BingoBonus SetData(DBResult r)
        {
            BingoNum = r.GetValue("CLEAR_NUM", 0);
            (ObjectType, ObjectID, ObjectAmount) = r.GetReward();
            BingoBit = r.GetValue("BINGO_BIT", 0);
            return this;
        }
    }
}
