namespace Lumo;

/// <summary>Why a present was given.</summary>
public enum PresentReasonType
{
    NO_REASON = 0,
    ACHIEVE_MISSION = 1,
    ACHIEVE_EVENT = 2,
    LEVEL_UP = 3,
    RANKING_REWARD = 4,
    SCORE_REWARD = 5,
    SOCIAL_REWARD = 6,
    REVIEW_REWARD = 7,
    LOGIN_REWARD = 8,
    FIRST_PLAY_REWARD = 9,
    CHARACTER_PRESENT = 10,
    FRIEND_PRESENT = 11,
    EVENT_ADMIN = 12,
    APLOGIZE_ADMIN = 13,
    BINGO_REWARD = 14,
    REGULAR_LOGIN_REWARD = 15,
    SPECIAL_LOGIN_REWARD = 16,
    SHOWDOWN_WIN_REWARD = 17,
    EVENT_REWARD = 18,
    ADMIN_REWARD = 19,
    DEBUG = 20,
}
