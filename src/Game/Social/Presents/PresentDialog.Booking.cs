using static Lumo.ItemKpiData;
using static Lumo.MoneyKpiData;
using static Lumo.UserInfoKpiData;

namespace Lumo;

// Brings the player's state up to a receipt, and tells the analytics of each change.
public sealed partial class PresentDialog
{
    readonly MoneyKpiData _moneyData = new();
    readonly ItemKpiData _itemData = new();
    readonly UserInfoKpiData _userInfoData = new();

    static void Send(KpiDataBase record) => DorvKpiCollectApi.CreateApi().SendEventData(record);

    static void SendSocialKPIIfNeeded(PresentData present)
    {
        if (present.ReasonType != PresentReasonType.FRIEND_PRESENT)
            return;
        if (present.SenderMID is null)
            Log.Error("MIDが存在しない友達からのプレゼントの内容: " + present.Message);
        SocialKpiData.Send(SocialKpiData.L_RSN_CODE.RECEIVE_PRESENT, present.SenderMID ?? "");
    }

    IEnumerator<Wait> BookOne(PresentData present, PresentReceiveUpdateData update)
    {
        var reason = ItemKpiData.GetReasonCodeByPresent(present);
        BookBalances(update, MoneyKpiData.GetReasonCodeByPresent(present));
        if (update.CharacterDataList is { } characters)
            BookCharacters(characters, reason);
        if (update.UserItemDataList is { } items)
            BookItems(items, reason);
        if (update.SweetsData is { } sweets)
            BookSweets(
                Data.SweetsDataList.ConvertAll(old => (old.Type, old.ID) == (sweets.Type, sweets.ID) ? sweets : old),
                reason
            );
        if (update.NewFurnitureData is { } piece)
        {
            using var busy = new Busy();
            Data.UserFurnitureDataList.Add(piece);
            yield return Home.FurnitureManager.LoadIconAsync(Data.UserFurnitureDataList);
        }
        Send(_userInfoData);
        SendSocialKPIIfNeeded(present);
        Home.HeaderController.Refresh();
    }

    void BookAll(PresentReceiveUpdateData update)
    {
        BookBalances(update, L_MRSN_CODE.G_MAILBOX_IN_BULK);
        if (update.SweetsDataList is { } sweets)
            BookSweets(sweets, L_RSN_CODE.MAILBOX_IN_BULK);
        if (update.UserItemDataList is { } items)
            BookItems(items, L_RSN_CODE.MAILBOX_IN_BULK);
        Send(_userInfoData);
        Home.HeaderController.Refresh();
    }

    void BookBalances(PresentReceiveUpdateData update, L_MRSN_CODE reason)
    {
        Data.User.MailNum = _presents.Count;
        BookHearts(update, reason);
        if (update.FirstCoin is { } opals)
        {
            (var before, Data.UserFirstCoin) = (Data.UserFirstCoin, opals);
            _moneyData.SetDataForFirstCoin(before, reason, "");
            Send(_moneyData);
        }
        if (update.SecondCoin is { } coins)
        {
            (var before, Data.UserSecondCoin) = (Data.UserSecondCoin, coins);
            _moneyData.SetDataForSecondCoin(before, reason, "");
            Send(_moneyData);
        }
    }

    void BookHearts(PresentReceiveUpdateData update, L_MRSN_CODE reason)
    {
        var user = Data.User;
        var change = update.AP - user.AP;
        (user.AP, user.APTime, user.APRecoverSecond) = (update.AP, update.APTime, update.APRecoverSecond);
        (user.APRecoverRestTime, user.APCountedAt) = (update.APRecoverRestTime, Time.Date);
        if (change == 0)
            return;
        _moneyData.SetDataForAP(change, reason, "");
        Send(_moneyData);
    }

    void BookCharacters(List<CharacterData> characters, L_RSN_CODE reason)
    {
        var before = Data.CharacterDataList.ToDictionary(static character => character.ID);
        (Data.CharacterDataList, Data.UserCharacterNum) = (characters, characters.Count);
        Data.MainCharacter = Data.GetCharacterData(Data.MainCharacter?.ID ?? 0);
        Data.SubCharacter = Data.GetCharacterData(Data.SubCharacter?.ID ?? 0);
        if (characters.Find(character => !before.ContainsKey(character.ID)) is { } newcomer)
        {
            _itemData.SetDataForChange(L_ICAT_CODE.CHARACTER, $"{newcomer.ID}", newcomer.NameRoma, 1, reason, "");
            SendCharacter(newcomer);
        }
        if (
            characters.Find(character => character.SkillEXP > before.GetValueOrDefault(character.ID)?.SkillEXP) is
            { } grown
        )
        {
            _itemData.SetDataForReinforce(grown, before[grown.ID].SkillLV, 1);
            SendCharacter(grown);
        }

        void SendCharacter(CharacterData character)
        {
            Send(_itemData);
            _userInfoData.AddCharacterData(character, L_STAT_CODE.OWN);
        }
    }

    /// <summary>Items that the player didn't have are told of first.</summary>
    void BookItems(List<UserItemData> items, L_RSN_CODE reason)
    {
        foreach (var item in items.OrderBy(static item => Data.GetUserItemData(item.ItemID) is not null))
        {
            var gain = item.Amount - (Data.GetUserItemData(item.ItemID)?.Amount ?? 0);
            SendGain(ResourceManager.ObjectType.Item, item.ItemID, item.NameRoma, gain, reason);
        }
        Data.UserItemDataList = items;
    }

    void BookSweets(List<UserSweetsData> stock, L_RSN_CODE reason)
    {
        foreach (var sweets in stock)
        {
            var gain = sweets.Amount - (Data.SweetsDataList.Find(old => old.ID == sweets.ID)?.Amount ?? 0);
            var name = sweets.ID == AppDefine.SWEETS_CANDY_ID ? "Candy" : "Cake";
            SendGain(ResourceManager.ObjectType.Sweets, sweets.ID, name, gain, reason);
        }
        Data.SweetsDataList = stock;
        Home.RoomController.RefreshAllSweets();
    }

    void SendGain(int objectType, int id, string name, int gain, L_RSN_CODE reason)
    {
        if (gain <= 0)
            return;
        _itemData.SetDataForChange(L_ICAT_CODE.CONSUMPTION, $"{id}", name, gain, reason, "");
        Send(_itemData);
        _userInfoData.AddItemData($"{id}", $"{objectType}", L_CAT_CODE.CONSUMPTION, L_STAT_CODE.OWN);
    }
}
