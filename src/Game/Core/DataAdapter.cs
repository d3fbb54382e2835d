using System.Reflection;

namespace Lumo;

/// <summary>
/// What the server last said about the player. It is empty at each start, and every reply replaces what it brings; a
/// screen that holds on to a record keeps the old one. Each feature adds its members in a file of its own folder.
/// </summary>
public sealed partial class DataAdapter : ISession
{
    /// <summary>What all members keep, those of the features included.</summary>
    static readonly FieldInfo[] Fields = typeof(DataAdapter).GetFields(BindingFlags.Instance | BindingFlags.NonPublic);

    /// <summary>The platform's key of the player who is told of here; empty before the first sign-in.</summary>
    string _player = "";

    /// <summary>The server's clock, as the last reply gave it.</summary>
    public DateTime ServerTime { get; set; }

    /// <summary>When home was last entered, or told of the player. A day's first time brings its bonus and gift.</summary>
    public DateTime HomeTime { get; set; }

    /// <summary>Came with the last reply and goes with the next command, so that none is carried out twice.</summary>
    public string? CommitLockToken { get; set; }

    public CryptKeys CryptKeys { get; set; } = SharedSettings.Current.CryptKeys;

    public UserData User { get; set; } = new();
    public UserFirstCoinData UserFirstCoin { get; set; } = new();
    public UserSecondCoinData UserSecondCoin { get; set; } = new();
    public UserRecordData UserRecordData { get; set; } = new();
    public List<UserItemData> UserItemDataList { get; set; } = [];
    public bool IsFirstLoginToday { get; set; }

    /// <summary>The opening has ended or was skipped since the app started.</summary>
    public bool IsSkipMovie { get; set; }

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

    public UserItemData? GetUserItemData(int itemID) => UserItemDataList.Find(item => item.ItemID == itemID);

    /// <summary>Takes note of who has signed in. For another player than before, all begins empty but what belongs to the run.</summary>
    internal void BelongTo(string player)
    {
        if (player == _player)
            return;
        var empty = new DataAdapter
        {
            _player = player,
            ServerTime = ServerTime,
            CommitLockToken = CommitLockToken,
            CryptKeys = CryptKeys,
            IsSkipMovie = IsSkipMovie,
        };
        foreach (var field in Fields)
            field.SetValue(this, field.GetValue(empty));
    }

    /// <summary>Reads the result of "Home/index": first the player, then each feature's share.</summary>
    internal void TakeHomeIndex(DBResult result)
    {
        HomeTime = ServerTime;
        User = result.GetRecord<UserData>("USER") ?? User;
        // The last scene may have ended before a reply with a new balance came.
        UserFirstCoin = result.GetRecord<UserFirstCoinData>("USER_FIRST_COIN") ?? UserFirstCoin;
        UserSecondCoin = result.GetRecord<UserSecondCoinData>("USER_SECOND_COIN") ?? UserSecondCoin;
        UserItemDataList = result.GetRecords<UserItemData>("ITEM_LIST");
        UserRecordData = result.GetRecord<UserRecordData>("RECORD") ?? new UserRecordData();
        IsFirstLoginToday = result.GetValue("FIRST_LOGIN_TODAY", 0) != 0;
        foreach (var read in ReadsHomeIndexAttribute.Readers)
            read(this, result);
    }
}
