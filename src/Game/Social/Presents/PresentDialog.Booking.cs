using static Lumo.ItemKpiData;
using static Lumo.MoneyKpiData;

namespace Lumo;

// Brings the player's state up to a receipt, and tells the analytics of each change.
public sealed partial class PresentDialog
{
    readonly UserInfoKpiData _userInfoData = new();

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
            yield return FurnitureManager.Inst!.LoadIconAsync(Data.UserFurnitureDataList);
        }
        _userInfoData.Send();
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
        _userInfoData.Send();
        Home.HeaderController.Refresh();
    }

    void BookBalances(PresentReceiveUpdateData update, L_MRSN_CODE reason)
    {
        Data.User.MailNum = _presents.Count;
        BookHearts(update, reason);
        Data.TakeOpals(update.FirstCoin, reason);
        Data.TakeCoins(update.SecondCoin, reason);
    }

    void BookHearts(PresentReceiveUpdateData update, L_MRSN_CODE reason)
    {
        var user = Data.User;
        var change = update.AP - user.AP;
        (user.AP, user.APTime, user.APRecoverSecond) = (update.AP, update.APTime, update.APRecoverSecond);
        (user.APRecoverRestTime, user.APCountedAt) = (update.APRecoverRestTime, Time.Date);
        if (change != 0)
            MoneyKpiData.SendAP(change, reason);
    }

    void BookCharacters(List<CharacterData> characters, L_RSN_CODE reason)
    {
        var before = Data.CharacterDataList.ToDictionary(static character => character.ID);
        (Data.CharacterDataList, Data.UserCharacterNum) = (characters, characters.Count);
        Data.MainCharacter = Data.GetCharacterData(Data.MainCharacter?.ID ?? 0);
        Data.SubCharacter = Data.GetCharacterData(Data.SubCharacter?.ID ?? 0);
        if (characters.Find(character => !before.ContainsKey(character.ID)) is { } newcomer)
            _userInfoData.TellOfNewCharacter(newcomer, reason);
        if (
            characters.Find(character => character.SkillEXP > before.GetValueOrDefault(character.ID)?.SkillEXP) is
            { } grown
        )
            _userInfoData.TellOfGrownSkill(grown, before[grown.ID].SkillLV);
    }

    /// <summary>Items that the player didn't have are told of first.</summary>
    void BookItems(List<UserItemData> items, L_RSN_CODE reason)
    {
        foreach (var item in items.OrderBy(static item => Data.GetUserItemData(item.ItemID) is not null))
        {
            var gain = item.Amount - (Data.GetUserItemData(item.ItemID)?.Amount ?? 0);
            if (gain > 0)
                _userInfoData.TellOfChange(ResourceManager.ObjectType.Item, item.ItemID, item.NameRoma, gain, reason);
        }
        Data.UserItemDataList = items;
    }

    void BookSweets(List<UserSweetsData> stock, L_RSN_CODE reason)
    {
        foreach (var sweets in stock)
        {
            var gain = sweets.Amount - (Data.SweetsDataList.Find(old => old.ID == sweets.ID)?.Amount ?? 0);
            if (gain > 0)
                _userInfoData.TellOfSweets(sweets.ID, gain, reason);
        }
        Data.SweetsDataList = stock;
        RoomController.Inst!.RefreshAllSweets();
    }
}
