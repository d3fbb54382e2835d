using static Lumo.UserInfoKpiData;

namespace Lumo;

public sealed partial class CharacterDetailDialog
{
    /// <summary>The tutorial's steps once the leader, and once the companion has been chosen.</summary>
    const int StepLeaderSet = TutorialManager.TUTORIAL_STEP_SET_SUB;
    const int StepCompanionSet = TutorialManager.TUTORIAL_STEP_FIRST_END;

    public ButtonController ButtonSetMain { get; set; } = null!;
    public ButtonController ButtonSetSub { get; set; } = null!;

    static int LeaderID => Data.MainCharacter?.ID ?? 0;
    static int CompanionID => Data.SubCharacter?.ID ?? 0;

    /// <summary>The old leader becomes the companion if that has become the leader, or if there is none.</summary>
    public void OnButtonSetMain() =>
        Start(
            SetUserCharacterID(_characterID, CompanionID == _characterID || CompanionID == 0 ? LeaderID : CompanionID)
        );

    public void OnButtonSetSub() =>
        Start(SetUserCharacterID(_characterID == LeaderID ? CompanionID : LeaderID, _characterID));

    void ShowRoles()
    {
        if (_characterID == LeaderID)
            ButtonSetMain.Disable(setColor: true);
        // A leader becomes the companion by changing places, for which there has to be one. A guided player may also
        // confirm the present companion, or that choice would lead nowhere.
        var isChoosingCompanion = Data.User.TutorialStep == TutorialManager.TUTORIAL_STEP_SET_SUB;
        if (_characterID == (CompanionID == 0 ? LeaderID : CompanionID) && !isChoosingCompanion)
            ButtonSetSub.Disable(setColor: true);
    }

    IEnumerator<Wait> SetUserCharacterID(int leaderID, int companionID)
    {
        using var busy = new Busy();
        var (oldLeaderID, oldCompanionID) = (LeaderID, CompanionID);
        var call = ServerCall.Send(Commands.SetUserCharacterID(leaderID, companionID));
        yield return call;
        if (call.Failed)
            yield break;
        RecordRoles(oldLeaderID, oldCompanionID);
        yield return CharacterResourceManager.Inst.SetMainCharacter(leaderID);
        yield return CharacterResourceManager.Inst.SetSubCharacter(companionID);
        _characterDialog.UpdateCharacterButtons();
        _characterDialog.UpdateStatus();
        var news =
            leaderID == oldCompanionID ? "リーダーとおともを入れ替えました"
            : leaderID == _characterID ? "リーダーに設定しました"
            : "おともに設定しました";
        new HomeDialog { OnClosing = EndChange }.Tell(news);
    }

    void EndChange()
    {
        if (Data.User.TutorialStep == StepLeaderSet)
            Home.TutorialManager.OnMainSet();
        else if (Data.User.TutorialStep == StepCompanionSet)
            Home.TutorialManager.OnSubSet();
        DialogManager.Inst.DeleteDialog(DialogID);
    }

    /// <summary>Tells the analytics who has made way for this character, and whether that one still has a role.</summary>
    void RecordRoles(int oldLeaderID, int oldCompanionID)
    {
        var record = new UserInfoKpiData();
        var isLeader = _characterID == LeaderID;
        var replaced = Data.GetCharacterData(isLeader ? oldLeaderID : oldCompanionID)!;
        if (replaced.ID == LeaderID || replaced.ID == CompanionID)
            record.AddCharacterData(replaced, L_STAT_CODE.EQUIP);
        else if (isLeader || Data.User.TutorialStep > StepCompanionSet)
            record.AddCharacterData(replaced, L_STAT_CODE.OWN);
        record.AddCharacterData(Character, L_STAT_CODE.EQUIP);
        record.Send();
    }
}
