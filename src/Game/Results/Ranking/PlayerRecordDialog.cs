namespace Lumo;

/// <summary>The player's own profile and best plays, as they are when it opens.</summary>
public sealed class PlayerRecordDialog : BaseDialog
{
    public const string PATH = "Screens/Home/PlayerRecordDialog";

    /// <summary>The characters at this level of intimacy are counted.</summary>
    const int FriendlyLevel = 3;

    static DataAdapter Data => Common.Inst.Data;

    public override void Open(DialogManager.DialogType buttonType, DialogParams param)
    {
        base.Open(buttonType, param);
        Object.Need("LoginBonus").Active = Data.UserLoginBonusData.isSpecialLoginBonusOpenning;
        SetPlayerData();
    }

    public void OnClickLoginBonusButton()
    {
        SoundManager.Inst.PlaySE(AppDefine.SE.DICISION);
        Start(ShowLoginBonus());
    }

    void SetPlayerData()
    {
        var record = Data.UserRecordData;
        Object.Need<WebPicture>("ImageUserIcon").Show(record.IconURL);
        Write("UserName", record.Name);
        Write("UserLVText", $"Lv{Data.User.LV}");
        ShowCharacter(Data.MainCharacter, "MainIcon", "UserMain");
        ShowCharacter(Data.SubCharacter, "SubIcon", "UserSub");
        Write("HighScoreValue", $"{record.AllHighScore:N0}");
        Write("MaxChainValue", $"{record.MaxChain:N0}");
        Write("MaxComboValue", $"{record.MaxCombo:N0}");
        Write("PlayTimesValue", $"{record.TotalPlaytimes:N0}");
        Write("TotalBombValue", $"{record.TotalBombCount:N0}");
        Write("FriendlyCharacterValue", $"{Data.CharacterDataList.Count(static c => c.IntimacyLV == FriendlyLevel)}");
    }

    void ShowCharacter(CharacterData? character, string icon, string level)
    {
        Object.Need<CharacterPicture>(icon).Show(character?.ID ?? 0);
        Write(level, $"Lv{character?.LV ?? 0}");
    }

    void Write(string label, string text) => Object.Need<Label>(label).Text = text;

    static IEnumerator<Wait> ShowLoginBonus()
    {
        var bonus = Data.UserLoginBonusData;
        if (bonus.SpecialLoginBonusList.Count == 0)
        {
            var call = ServerCall.Send(NetManager.Inst.Room.GetSpecialLoginBonusData(TakeList));
            yield return call;
            if (call.Failed)
                yield break;
        }
        bonus.isGoingToShowSpecialLoginBonus = true;
        var home = HomeManager.Inst!;
        home.Start(home.ShowSpecialLoginBonusDialog(isOpenedByButton: true));

        void TakeList(DBResult? result)
        {
            if (result?.GetNestResult("SPECIAL_LOGIN_BONUS") is { } list)
                bonus.SetData(list);
        }
    }
}
