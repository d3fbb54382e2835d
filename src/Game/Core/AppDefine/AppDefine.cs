namespace Lumo;

/// <summary>The constants that several features share.</summary>
public static partial class AppDefine
{
    public const int LV_USER_MAX = 100;

    /// <summary>Whether the notice of a character at its highest level is due: not decided yet, due, or shown.</summary>
    public const int LV_MAX_NOTICE_FIRST = 0;
    public const int LV_MAX_NOTICE_NEED = 1;
    public const int LV_MAX_NOTICE_NOT_NEED = 2;

    /// <summary>The notices of features that a new player level opens. Each value is the level.</summary>
    public const int LV_SYSTEM_RELEASE_NOTICE_NOT_NEED = 0;
    public const int LV_SYSTEM_RELEASE_NOTICE_EX_ITEM = 2;
    public const int LV_SYSTEM_RELEASE_NOTICE_ROOM = 3;
    public const int LV_SYSTEM_RELEASE_NOTICE_BOOST = 5;

    /// <summary>The last step of the first tutorial. Until then no friend visits, and all tips are pictures.</summary>
    public const int LastIntroStep = 129;

    public const int SHOP_FIRST = 1;
    public const int SHOP_SECOND = 2;
    public const int SHOP_AP = 3;
    public const int SHOP_CANDY = 4;

    public const int ITEM_ID_SCORE_PLUS = 201;
    public const int ITEM_ID_COIN_PLUS = 202;
    public const int ITEM_ID_TIME_PLUS = 203;
    public const int ITEM_ID_PIECE_MINUS = 204;
    public const int ITEM_ID_FEVER_MAX = 205;
    public const int ITEM_ID_SKILL_MAX = 206;

    public const string ITEM_NAME_SCORE_PLUS = "Score Plus Ticket";
    public const string ITEM_NAME_COIN_PLUS = "Coin Plus Ticket";
    public const string ITEM_NAME_TIME_PLUS = "Time Plus Ticket";
    public const string ITEM_NAME_PIECE_MINUS = "5 to 4 Ticket";
    public const string ITEM_NAME_FEVER_MAX = "FEVER Gauge MAX Ticket";
    public const string ITEM_NAME_SKILL_MAX = "Skill Gauge MAX Ticket";

    public const int TICKET_ID_SKILL = 101;
    public const int TICKET_ID_SWEETS_GACHA = 102;
    public const int TICKET_ID_NORMAL_GACHA = 103;

    public const int SWEETS_CANDY_ID = 1;
    public const int SWEETS_CAKE_ID = 2;
    public const int SWEETS_KONPEITO_ID = 3;

    /// <summary>What a new account starts with.</summary>
    public const int DEFAULT_AMOUNT_AP = 5;
    public const int DEFAULT_AMOUNT_CANDY = 10;
    public const int DEFAULT_AMOUNT_CAKE = 3;
    public const int DEFAULT_AMOUNT_TICKET_SWEETS_GACHA = 1;

    /// <summary>What analytics call the furniture set of a new account, which also owns pieces that they don't hear of.</summary>
    public static IReadOnlyDictionary<int, string> FurnitureIDNameRomaMap { get; } =
        new Dictionary<int, string>
        {
            [52005] = "Simple Wall",
            [53005] = "Simple Frame",
            [54005] = "Simple Sofa",
            [55005] = "Simple Drawer",
            [56005] = "Simple Flooring",
            [57005] = "Simple Mat",
            [58005] = "Simple Light",
        };

    public static class SceneName
    {
        public const string AppLaunch = "AppLaunch";
        public const string Common = "Common";
        public const string Title = "Title";
        public const string Home = "HomeMain";
        public const string Puzzle = "PuzzleMain";
        public const string GachaTop = "GachaTop";
        public const string GachaAnime = "GachaAnime";
        public const string Empty = "Empty";
    }

    /// <summary>What the home screen shows.</summary>
    public enum DisplayMode
    {
        NONE = 0,
        TUTORIAL = 1,
        ROOM = 2,
        MENU = 3,
        INFORMATION = 4,
        MAILBOX = 5,
        GACHA = 6,
        CHARACTER = 7,
        FURNITURE = 8,
        FURNITURE_SHOP = 9,
        SHOP = 10,
        PUZZLE_SETUP = 11,
        PUZZLE_RESULT = 12,
        FRIEND_ROOM = 13,
        INVITE = 14,
        RANKING = 15,
        FRIEND_DIALOG = 16,
        MISSION = 17,
        EVENT_GROW = 18,
        EVENT_MAP = 19,
        EVENT_GAUGE = 20,
        EVENT_BOSS = 21,
        GIFTS = 22,
        BATTLE_SETUP = 23,
        TUTORIAL_ROOM = 24,
        SHOWDOWN = 25,
        BINGO = 26,
        LOGINBONUS = 27,
    }

    /// <summary>Drawing orders of canvases.</summary>
    public static class SortOrder
    {
        public const int INACTIVE_BUTTON_IN_EVENT_GROW = -1;
        public const int INACTIVE_BUTTON = 1;
        public const int NORMAL = 50;
        public const int FRONT = 10000;
        public const int ACTIVE_BUTTON = 10001;
    }

    public static class TimeOut
    {
        /// <summary>Seconds that the app waits for a connection after it came back to the front.</summary>
        public const float NETWORK_REACHABILITY = 10;
    }

    public enum AuthProvider
    {
        GUEST = 1,
        DORV = 3,
    }

    public enum GameEventType
    {
        NONE = 0,
        GROW = 1,
        MAP = 2,
        GAUGE = 3,
        BOSS = 4,
    }

    /// <summary>Levels of the error log that the platform collects.</summary>
    public enum LogLevel
    {
        DEBUG = 0,
        INFO = 1,
        WARN = 2,
        ERROR = 3,
        FATAL = 4,
    }

    /// <summary>Parts of the day; each value is the hour at which the part begins.</summary>
    public enum DailyTimeZone
    {
        MORNING = 6,
        EVENING = 16,
        NIGHT = 18,
    }

    public static class Platform
    {
        public const int UNKNOWN = 0;
        public const int IOS = 1;
        public const int ANDROID = 2;
    }

    /// <summary>Music. The title's lies beside the program, the rest in packages of their own.</summary>
    public static class BGM
    {
        public const string TITLE = "Sounds/BGM/bgm_0001";
        public const string HOME = "bgm_0002";
        public const string CHARACTER = "bgm_0003";
        public const string PUZZLE = "bgm_0004";
        public const string FEVER = "bgm_0005";
        public const string RESULT = "bgm_0006";
        public const string MIRACLE = "bgm_0007";
        public const string GACHA = "bgm_0008";
    }

    public static class Voice
    {
        public static string ToName(int voiceType, int voiceNumber) => $"voice_{voiceType:D4}_{voiceNumber:D2}";
    }
}
