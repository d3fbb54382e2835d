using static Lumo.PieceProfile;

namespace Lumo;

// The report at the end of a play for one.
public sealed partial class PuzzleDataAdapter
{
    /// <summary>None until the server has answered the report.</summary>
    public PuzzleEndData? EndData { get; private set; }

    public bool IsReported => EndData is not null;

    static PuzzleManager Play => PuzzleManager.Inst!;

    /// <summary>Sends what the play has produced, and waits for the end record or a refusal.</summary>
    public IEnumerator<Wait> Report()
    {
        Data.CommitLockToken = PuzzleToken;
        var report = Play.IsBoss ? GatherBossPlay() : GatherPlay();
        Log.Info($"play ended with score {Play.Score.Value}, coins {Play.Coin.Value}");
        yield return ServerCall.Send(NetManager.Inst.Puzzle.End(report, result => TakeEnd(result, report)));
    }

    static List<(int ID, int Count)>? GatherEventPieces() =>
        Play.Event is { UseEventPiece: true, EventPiece: { } pieces }
            ? pieces.ProfileList.ConvertAll(static kind => (kind.ID, kind.SparkPieceCount))
            : null;

    internal PuzzleReport GatherPlay()
    {
        // The debug panel can drive a counter past the end of its numbers.
        var (score, coin) = (Math.Max(Play.Score.Value, 0), Math.Max(Play.Coin.Value, 0));
        return new()
        {
            Kinds = Piece.LotsList.ConvertAll(static kind => new PuzzleReport.Kind(
                kind.ID,
                kind.EXP,
                kind.UnionPieceCount,
                kind.SparkPieceCount
            )),
            Score = score,
            Coin = coin,
            UserEXP = PuzzleReport.UserEXPOf(score),
            ItemBoost = StartData.ItemBoost,
            BombCount = Play.Status.BombCount,
            BombExplodeCount = Play.Status.BombExplodeCount,
            FeverCount = Play.Fever.FeverCount,
            ChainCount = Play.Status.ChainCount,
            ComboCount = Play.Combo.TotalComboCount,
            UseSkillCount = Play.ActiveSkill.UseSkillCount,
            MaxOnceUnionCount = Play.Status.MaxUnionPieceCount,
            MaxChainCount = Play.Status.MaxChain,
            MaxComboCount = Play.Combo.MaxComboCount,
            EventPieces = GatherEventPieces(),
        };
    }

    /// <summary>Against the boss only the damage and the event's pieces count.</summary>
    PuzzleReport GatherBossPlay() =>
        new()
        {
            Kinds = Piece.LotsList.ConvertAll(static kind => new PuzzleReport.Kind(kind.ID)),
            ItemBoost = StartData.ItemBoost,
            EventPieces = GatherEventPieces(),
            EventBossDamage = Play.Event.Boss?.Status.Damage ?? 0,
        };

    void TakeEnd(DBResult? result, PuzzleReport report)
    {
        if (result is null)
            return;
        var endData = new PuzzleEndData().SetData(result);
        endData.AttachPieceProfiles(Piece.LotsList);
        endData.LocalData = GatherLocalData();
        endData.IsEventFinished =
            StartData.Event.EventID > 0 && StartData.Event.EventID != endData.EventMission.EventID;
        Common.Inst.Attribution.OnScoreRecord(report.Score);
        Common.Inst.Attribution.OnPuzzlePlay(Data.UserRecordData.TotalPlaytimes + 1);
        if (!Play.IsBoss)
            Data.UserBingoData.BingoNetResultHandler(result, forceOpen: false);
        Data.Mission = result.GetRecord<MissionData>("MISSION") ?? Data.Mission;
        EndData = endData;
    }

    PuzzleEndData.PuzzleEndLocalData GatherLocalData()
    {
        return new()
        {
            Status = Play.Status,
            CharacterMain = StartData.Character.Main,
            CharacterSub = StartData.Character.Sub,
            CharacterOtherList = StartData.Character.OtherList,
            FeverCount = Play.Fever.FeverCount,
            UseSkillCount = Play.ActiveSkill.UseSkillCount,
            MaxComboCount = Play.Combo.MaxComboCount,
            AverageComboCount = Play.Combo.FirstComboCount == 0 ? 0 : Play.Combo.AverageComboCount,
            IsTimeExtended = Play.IsTimeExtended,
            ExtraItemTimeUsedCount = Used(ExtraItemID.TIME),
            ExtraItemScoreUsedCount = Used(ExtraItemID.SCORE),
            ExtraItemCoinUsedCount = Used(ExtraItemID.COIN),
            TotalErasePieceCount = Piece.LotsList.Sum(static kind => kind.ErasePieceCount),
            AveragePieceScore = (float)Piece.TotalPieceScore / Piece.TotalPieceCount,
        };

        int Used(ExtraItemID item) => Piece.ExtraItemList.Find(kind => kind.ID == (int)item)?.SparkPieceCount ?? 0;
    }
}
