namespace Lumo;

public sealed partial class DialogManager
{
    /// <summary>The standard buttons that a dialog shows.</summary>
    public enum DialogType
    {
        NONE = 0,
        YES_NO = 1,
        OK = 2,
    }

    public enum CloseType
    {
        Single = 0,
        All = 1,
    }

    /// <summary>The answers that dialogs give. Each value above OK belongs to one feature's dialogs.</summary>
    public enum InputType
    {
        YES = 1,
        NO = 2,
        OK = 3,
        ERROR_RETRY = 50,
        ERROR_CANCEL = 51,
        ERROR_TITLE = 52,
        ERROR_CLOSE = 53,
        PUZZLE_SETUP_PLUS_SCORE = 101,
        PUZZLE_SETUP_PLUS_COIN = 102,
        PUZZLE_SETUP_PLUS_EXP = 103,
        PUZZLE_SETUP_PLUS_TIME = 104,
        PUZZLE_SETUP_PLUS_BOMB = 105,
        PUZZLE_SETUP_MINUS_PIECE_TYPE = 106,
        MENU_ROOM = 201,
        MENU_GIFT = 202,
        MENU_NOTICE = 203,
        MENU_HOW_TO_PLAY = 204,
        MENU_PURCHASE_INFO = 205,
        MENU_HELP = 206,
        MENU_USER_PROFILE = 207,
        MENU_SETTING = 208,
        FURNITURE_TYPE_CEIL = 301,
        FURNITURE_TYPE_WALL = 302,
        FURNITURE_TYPE_CURTAIN = 303,
        FURNITURE_SELECT = 401,
        AP_NOT_ENOUGH_EXCHANGE = 501,
        AP_NOT_ENOUGH_BEG = 502,
        AP_NOT_ENOUGH_VISIT = 503,
        BATTLE_RESULT_REMATCH = 601,
        BATTLE_RESULT_RETURN = 602,
        SHOWDOWN_CHOOCE_A = 701,
        SHOWDOWN_CHOOCE_B = 702,
        PAUSE_MENU_TO_HOME = 10001,
        PAUSE_MENU_RETRY = 10002,
        PAUSE_MENU_BACK = 10003,
    }
}
