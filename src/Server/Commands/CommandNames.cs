namespace Server.Commands;

/// <summary>
/// Every command that the game sends, by controller. A command that is named here and has no method yet is answered as
/// not built.
/// </summary>
static class CommandNames
{
    public static readonly IReadOnlyDictionary<string, string[]> ByController = new Dictionary<string, string[]>
    {
        ["Character"] = ["change", "releaseMaxLV", "setAppearHome", "skillUp", "skillUpResult", "updateIsNew"],
        ["Event"] = ["index", "resumeEvent", "startEvent", "stopEvent"],
        ["EventBoss"] = ["getSendTarget", "sendItem"],
        ["Friend"] =
        [
            "getBegInfo",
            "getFriendCharacterData",
            "getFriendRoomData",
            "getInviteUserData",
            "getMysteryGiftSendAndReceiveData",
            "invite",
            "sendBeg",
            "sendHeart",
            "sendRankUp",
        ],
        ["Furniture"] = ["releaseRoom", "saveFurniture", "saveRoomID", "setIsNew"],
        ["Gacha"] = ["getGachaInfo", "lottery", "pointExchange"],
        ["Home"] = ["index", "setEnableDorvNotice", "setTutorialStep"],
        ["Mission"] = ["clearTutorialMission", "startPanelMission"],
        ["MultiPlay"] =
        [
            "cancel",
            "cancelFriendNominee",
            "check",
            "entry",
            "extendFriendNominee",
            "getFriendInfo",
            "getFriendNominators",
            "getOpponentUserInfo",
            "prepare",
            "setFriendNominator",
            "setFriendNominee",
            "start",
            "startFriendNomineeMatching",
        ],
        ["PlexonApi"] =
        [
            "authorization",
            "issueUniqueIDAfterAuthorization",
            "onCompletedPaying",
            "sendTimelineLevelUp",
            "sendTimelineShowOff",
        ],
        ["Present"] = ["index", "receive", "receiveAll"],
        ["Puzzle"] = ["end", "endBattle", "extendTime", "start"],
        ["Ranking"] = ["getCurrentRankingData", "getHighScoreOfSpecifiedUser"],
        ["Room"] =
        [
            "getMysteryGiftDialogData",
            "getSpecialLoginBonusList",
            "giveFriendCandy",
            "openMysteryGift",
            "setCharacterIntimacyPoint",
            "setFriendCharacterIntimacyPoint",
            "setGiftRecieved",
            "setUserSweets",
            "touchFriendCharacter",
            "updateSweetsData",
        ],
        ["Shop"] =
        [
            "buyAP",
            "buyAndSendMysteryGift",
            "buyFurniture",
            "buyFurnitureSet",
            "buySecond",
            "buySweets",
            "copyFurniture",
            "getAPShopData",
            "getBoostShopData",
            "getFirstCoinBalanceAfterBuying",
            "getFirstShopData",
            "getFurnitureShopData",
            "getSecondShopData",
            "getSweetsShopData",
            "setFurnitureSet",
        ],
        ["Showdown"] = ["joinTeam"],
        ["Test"] =
        [
            "addAllCharacter",
            "chargeCoin",
            "clearBingo",
            "deleteAccount",
            "getBaseCharacterDataForCharacterViewer",
            "loginBonusToNextDay",
            "resetBingo",
            "resetCharacterStatus",
            "resetCoin",
            "resetLoginBonus",
            "resetRankingScoreReward",
            "resetUserGift",
            "resetUserLV",
            "resetVisitor",
            "setCharacterStatusMax",
            "setUserLV100",
            "vipLoginBonusBuy",
            "vipLoginBonusToNextDay",
        ],
        ["Title"] =
        [
            "checkAccount",
            "createAccount",
            "getAssetBundleInfo",
            "getMasterData",
            "getServerTime",
            "getStartCode",
            "updateAccount",
        ],
    };
}
