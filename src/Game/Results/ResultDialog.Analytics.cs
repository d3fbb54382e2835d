using static Lumo.PuzzleSetupInfo;
using static Lumo.UserInfoKpiData;

namespace Lumo;

// The records that the platform gets of a play.
public sealed partial class ResultDialog
{
    void SendKpiDataAfterPuzzle()
    {
        if (GainedCoins != 0)
        {
            var balance = Data.UserSecondCoin.Clone();
            balance.Free += (int)GainedCoins;
            Data.TakeCoins(balance, MoneyKpiData.L_MRSN_CODE.G_GAME_PLAY, "");
        }
        PlayRecord().Send();
        CharacterRecord().Send();
    }

    PlayendKpiData PlayRecord()
    {
        var record = new PlayendKpiData();
        if (_endData.InEvent)
            record.SetDataForEvent(_endData);
        else if (PlayMode == PuzzlePlayMode.TRIAL)
            record.SetDataForTrial(_endData);
        else if (PlayMode == PuzzlePlayMode.TUTORIAL)
            record.SetDataForTutorial(_endData);
        else
            record.SetDataForSingle(_endData);
        return record;
    }

    /// <summary>The player's own characters of the play. A trial's leader is a friend's, a lesson has no companion.</summary>
    UserInfoKpiData CharacterRecord()
    {
        var record = new UserInfoKpiData();
        var play = _endData.LocalData;
        var (leader, companion) = (play.CharacterMain.ID, play.CharacterSub.ID);
        if (PlayMode != PuzzlePlayMode.TRIAL)
            Add([leader], L_STAT_CODE.EQUIP);
        if (PlayMode != PuzzlePlayMode.TUTORIAL)
            Add([companion], L_STAT_CODE.EQUIP);
        Add(play.CharacterOtherList.Select(static other => other.ID).Except([leader, companion]), L_STAT_CODE.OWN);
        return record;

        void Add(IEnumerable<int> ids, L_STAT_CODE status)
        {
            foreach (var growth in _endData.CharacterGrowthList.Where(growth => ids.Contains(growth.After.ID)))
                record.AddCharacterData(growth.After, status);
        }
    }
}
