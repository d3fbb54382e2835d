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
            TakeNews(result);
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
        Data.FeatureCharacterIDList =
        [
            .. result.GetRows("FEATURE_ID_LIST").Select(static row => row.GetValue("ID", 0)),
        ];
        TakeVisitor(result.GetValue("VISITOR", 0), result.GetValue("VISITOR_CHARACTER_ID", 0));
    }

    /// <summary>Only friends may come in.</summary>
    static void TakeVisitor(int id, int characterID)
    {
        var isFriend = Data.FriendDataList.Exists(friend => friend.UserID == id);
        (Data.VisitorID, Data.VisitorCharacterID) = isFriend ? (id, characterID) : (0, 0);
    }

    static void TakeNews(DBResult result)
    {
        Data.IsFirstLoginToday = result.GetValue("FIRST_LOGIN_TODAY", false);
        Data.IsFirstLoginThisWeek =
            result.GetNestResult("RANKING_SCORE_REWARD")?.GetValue("IS_FIRST_LOGIN_THIS_WEEK", 0) == 1;
        Data.LastGreetingTime = Data.ServerTime;
        Data.MysteryGiftNum = result.GetValue("MYSTERY_GIFT_LIST_NUM", 0);
        Data.IsEventOpen = result.GetValue("EVENT_OPEN", 0) == 1;
        Data.OpenEventType = (AppDefine.GameEventType)result.GetValue("EVENT_TYPE", 0);
        foreach (var release in result.GetRows("CHARACTER_ACTION_RELEASE_LIST"))
        {
            var id = release.GetValue("ID", 0);
            Data.IntimacyUpActionReleaseCharacterList.TryAdd(id, []);
            Data.IntimacyUpActionReleaseCharacterList[id].Add(release.GetValue("LV", 0));
        }
    }
}
