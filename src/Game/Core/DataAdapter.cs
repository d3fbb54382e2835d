namespace Lumo;

/// <summary>
/// What the server last said about the player. It is empty at each start, and every reply replaces what it brings; a
/// screen that holds on to a record keeps the old one.
/// </summary>
public sealed class DataAdapter
{
    /// <summary>The server's clock, as the last reply gave it.</summary>
    public DateTime ServerTime { get; set; }

    /// <summary>Came with the last reply and goes with the next command, so that none is carried out twice.</summary>
    public string? CommitLockToken { get; set; }

    public CryptKeys CryptKeys { get; set; } = SharedSettings.Current.CryptKeys;

    public UserData User { get; set; } = new();
    public UserFirstCoinData UserFirstCoin { get; set; } = new();
    public UserSecondCoinData UserSecondCoin { get; set; } = new();
    public UserGiftData UserGift { get; set; } = new();
    public UserRecordData UserRecordData { get; set; } = new();
    public List<UserSweetsData> SweetsDataList { get; set; } = [];
    public List<UserItemData> UserItemDataList { get; set; } = [];
    public List<FriendData> FriendDataList { get; set; } = [];

    /// <summary>How many characters the player owns.</summary>
    public int UserCharacterNum { get; set; }
    public List<CharacterData> CharacterDataList { get; set; } = [];
    public CharacterData? MainCharacter { get; set; } = new();
    public CharacterData? SubCharacter { get; set; } = new();

    /// <summary>The characters in the room; 0 is none.</summary>
    public int RoomAppearCharacter1 { get; set; }
    public int RoomAppearCharacter2 { get; set; }

    /// <summary>The friend who visits the room, and the character that came along; 0 is none.</summary>
    public int VisitorID { get; set; }
    public int VisitorCharacterID { get; set; }

    /// <summary>When the room's characters last greeted.</summary>
    public DateTime LastGreetingTime { get; set; } = Time.Date;

    /// <summary>For each character the action levels that its intimacy has unlocked, until the room announces them.</summary>
    public Dictionary<int, List<int>> IntimacyUpActionReleaseCharacterList { get; set; } = [];

    /// <summary>Gifts from friends that wait to be opened.</summary>
    public int MysteryGiftNum { get; set; }

    /// <summary>The characters that the gacha shows off.</summary>
    public List<int> FeatureCharacterIDList { get; set; } = [];
    public int GachaPoint { get; set; }

    public bool IsEventOpen { get; set; }
    public AppDefine.GameEventType OpenEventType { get; set; }
    public bool IsFirstLoginToday { get; set; }
    public bool IsFirstLoginThisWeek { get; set; }

    public List<CharacterBaseData> AllCharacterBaseDataList { get; set; } = [];
    public List<CharacterStateModesData> CharacterStateModesDataList { get; set; } = [];
    public List<CharacterStateModesMatrixData> CharacterStateModesMatrixDataList { get; set; } = [];
    public List<TipsData> TipsDataList { get; set; } = [];
    public RoomBannerData RoomBannerData { get; } = new();

    /// <summary>The opening has ended or was skipped since the app started.</summary>
    public bool IsSkipMovie { get; set; }

    /// <summary>The sign-in of the title screen is done.</summary>
    public bool IsAfterLogin { get; set; }

    public AppDefine.DailyTimeZone ServerDailyTimeZone =>
        ServerTime == default
            ? AppDefine.DailyTimeZone.MORNING
            : ServerTime.Hour switch
            {
                < (int)AppDefine.DailyTimeZone.MORNING => AppDefine.DailyTimeZone.NIGHT,
                < (int)AppDefine.DailyTimeZone.EVENING => AppDefine.DailyTimeZone.MORNING,
                < (int)AppDefine.DailyTimeZone.NIGHT => AppDefine.DailyTimeZone.EVENING,
                _ => AppDefine.DailyTimeZone.NIGHT,
            };

    /// <summary>An owned character, or none. The id 0 stands for nobody and gives an empty record.</summary>
    public CharacterData? GetCharacterData(int id) =>
        id == 0 ? new CharacterData() : CharacterDataList.Find(character => character.ID == id);

    public UserItemData? GetUserItemData(int itemID) => UserItemDataList.Find(item => item.ItemID == itemID);
}
