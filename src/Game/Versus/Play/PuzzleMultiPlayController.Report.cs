namespace Lumo;

public sealed partial class PuzzleMultiPlayController
{
    /// <summary>Reports the play, and fills in how it has ended. The outcome is the board's, also if the report fails.</summary>
    public IEnumerator<Wait> ReportBattle(BattleEndData endData)
    {
        var (mine, rival) = (GameData.Mine, GameData.Opponent);
        (endData.Player, endData.Opponent) = (AsKnown(Manager.MineUserProfile), AsKnown(Manager.OpponentUserProfile));
        var isWin = !mine.IsGiveUp && rival.IsGiveUp;
        yield return ServerCall.Send(
            NetManager.Inst.Puzzle.EndBattle(
                Play.DataAdapter.GatherPlay(),
                isWin,
                GameData.TotalSendAttackPoint,
                result => endData.SetData(result ?? new DBResult([]))
            )
        );
        (endData.Player.ShieldPercent, endData.Player.IsGiveUp) = (mine.ShieldPercent, mine.IsGiveUp);
        (endData.Opponent.ShieldPercent, endData.Opponent.IsGiveUp) = (rival.ShieldPercent, rival.IsGiveUp);
        var cast = Play.DataAdapter.StartData.Character;
        (endData.CharacterMain, endData.CharacterSub) = (cast.Main, cast.Sub);
        (endData.UseSkillCount, endData.GamePlayTime) = (Play.ActiveSkill.UseSkillCount, Play.Status.GamePlayTime);
    }

    /// <summary>A player as the matching has shown them.</summary>
    static BattleEndData.UserInfoData AsKnown(MultiPlayManager.MultiPlayUserProfile? who) =>
        who is null
            ? new()
            : new()
            {
                Name = who.Name,
                IconURL = who.IconURL,
                MainCharacterID = who.MainCharacterID,
            };
}
