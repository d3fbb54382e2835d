namespace Lumo;

/// <summary>The commands of the home screen.</summary>
public sealed class HomeControllerAccessor(NetManager net)
{
    static DataAdapter Data => Common.Inst.Data;

    /// <summary>
    /// Fetches everything that the home screen shows. The callback gets the reply once it has been taken over; without a
    /// result it gets none.
    /// </summary>
    public int GetUserData(Action<DBResult?> callback) =>
        net.LoadStart(
            "Home",
            "index",
            new PostTable(),
            reply => TakeUserData(reply, callback),
            NetManager.ConnectionOptions.CanRetry
        );

    static void TakeUserData(DBResult reply, Action<DBResult?> callback)
    {
        if (reply.GetValue("RESULT_CODE", 0) != 0)
            return;
        if (reply.GetNestResult("RESULT") is { } result)
        {
            TakeUser(result);
            TakeCharacters(result);
            callback(result);
        }
        else
            callback(null);
    }

    static void TakeUser(DBResult result)
    {
        Data.User = result.GetRecord<UserData>("USER") ?? Data.User;
        if (result.GetListResult("ROOM_BANNER_LIST") is { } banners)
            Data.RoomBannerData.SetData(banners);
        Data.UserGift = result.GetRecord<UserGiftData>("GIFT") ?? new UserGiftData();
        Data.SweetsDataList = result.GetRecords<UserSweetsData>("SWEETS_LIST");
        Data.UserItemDataList = result.GetRecords<UserItemData>("ITEM_LIST");
        Data.UserRecordData = result.GetRecord<UserRecordData>("RECORD") ?? new UserRecordData();
    }

    static void TakeCharacters(DBResult result)
    {
        if (result.ContainsKey("ALL_CHARACTER_LIST"))
            Data.AllCharacterBaseDataList = result.GetRecords<CharacterBaseData>("ALL_CHARACTER_LIST");
        Data.UserCharacterNum = result.GetValue("USER_CHARACTER_NUM", 0);
        Data.CharacterDataList = result.GetRecords<CharacterData>("CHARACTER_LIST");
        Data.MainCharacter = Data.GetCharacterData(result.GetValue("USER_CHARACTER_ID1", 0));
        Data.SubCharacter = Data.GetCharacterData(result.GetValue("USER_CHARACTER_ID2", 0));
        Data.RoomAppearCharacter1 = result.GetValue("ROOM_CHARACTER1", 0);
        Data.RoomAppearCharacter2 = result.GetValue("ROOM_CHARACTER2", 0);
    }
}
