using static Lumo.ItemKpiData;

namespace Lumo;

public sealed partial class Title
{
    /// <summary>What a new account owns besides its furniture.</summary>
    static readonly (int ID, string Name, int Amount)[] FirstItems =
    [
        (AppDefine.SWEETS_CANDY_ID, "Candy", AppDefine.DEFAULT_AMOUNT_CANDY),
        (AppDefine.SWEETS_CAKE_ID, "Cake", AppDefine.DEFAULT_AMOUNT_CAKE),
        (AppDefine.TICKET_ID_SWEETS_GACHA, "GachaTicket", AppDefine.DEFAULT_AMOUNT_TICKET_SWEETS_GACHA),
    ];

    readonly UserInfoKpiData _userInfoData = new KpiDataFactory().CreateData<UserInfoKpiData>(KpiEventName.USERINFO);

    bool _isCreateUser;
    bool _isInvalidUser;

    /// <summary>
    /// Checks, creates or updates the account and fetches the master data. A failed command brings the start button
    /// back.
    /// </summary>
    IEnumerator<Wait> GetUserInfo()
    {
        SequentialKpiData.Send(SequentialValue.GAME_LOGIN_S);
        yield return Start(Send(NetManager.Inst.Title.CheckAccount(TakeAccount)));
        if (_isInvalidUser)
            yield return Common.Inst.OpenInvalidUserDialog();
        if (_isCreateUser)
        {
            yield return Start(Send(NetManager.Inst.Title.UpdateAccount(RecordProfile)));
            _userInfoData.Send();
        }
        else
        {
            SequentialKpiData.Send(SequentialValue.SDK_PROFILE_S);
            yield return Start(Send(NetManager.Inst.Title.CreateAccount(RecordProfile)));
            Data.User.AP = AppDefine.DEFAULT_AMOUNT_AP;
            SendKpiDataInCreateAccount();
        }
        yield return Start(Send(NetManager.Inst.Title.GetMasterData()));
        SequentialKpiData.Send(SequentialValue.GAME_LOGIN_E);
        ChangeState(State.NEXT_SCENE);
    }

    IEnumerator<Wait> Send(int connectID)
    {
        var call = ServerCall.SendQuietly(connectID);
        yield return call;
        if (!call.Failed)
            yield break;
        ChangeState(State.SHOW_START);
        StopAll();
    }

    void TakeAccount(bool isUser, bool isInvalid) => (_isCreateUser, _isInvalidUser) = (isUser, isInvalid);

    void RecordProfile(DBResult result)
    {
        SequentialKpiData.Send(SequentialValue.SDK_PROFILE_E);
        SequentialKpiData.Send(SequentialValue.SDK_GET_FRIENDS_S);
        SequentialKpiData.Send(SequentialValue.SDK_GET_FRIENDS_E);
    }

    void SendKpiDataInCreateAccount()
    {
        DorvKpiCollectApi.CreateApi().TallyoSendProfileIsUpdate = false;
        MoneyKpiData.SendAP(AppDefine.DEFAULT_AMOUNT_AP, MoneyKpiData.L_MRSN_CODE.G_DEFAULT_COIN);
        foreach (var (id, name, amount) in FirstItems)
            _userInfoData.TellOfChange(ResourceManager.ObjectType.Sweets, id, name, amount, L_RSN_CODE.DEFAULT_ITEM);
        foreach (var (id, name) in AppDefine.FurnitureIDNameRomaMap)
            _userInfoData.TellOfNewFurniture(id, name, L_RSN_CODE.DEFAULT_ITEM);
        _userInfoData.Send();
    }
}
