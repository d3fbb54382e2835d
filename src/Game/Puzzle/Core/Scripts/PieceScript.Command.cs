namespace Lumo;

public sealed partial class PieceScript
{
    /// <summary>The first word of a line. The guide beside the scripts, in content/master, says what each does.</summary>
    public enum Command
    {
        /// <summary>An assignment: any line that begins with no other command.</summary>
        VAR,
        DELAY,
        IF,
        ELSE,
        INTERRUPT,
        VAR_DUMP,
        SET,
        DRAW_LOTS,
        BOMB_START,
        UNION_START,
        SPARK_START,
        SKILL_START,
        CHANGE_START,
        CHANGE_EXTRA_START,
        CHANGE_LOTS_START,
        DESTROY_START,
        BG_EFFECT_START,
        MOTION,
        ANIME,
        SE,
        VOICE,
        ADD_EFFECT,
        ADD_SE,
        EFFECT,
        EFFECT_TEXT,
        EFFECT_CLEAN,
        MARKER,
        EXTRA_TIME,
        EXTRA_SCORE,
        EXTRA_COIN,
        EXTRA_ATTACK,
        EXTRA_GUARD,
        EXTRA_JAMMER,
        GUIDE_RESET,
        RANDOM,
        CHARGE_START,
        TUTORIAL_START,
        TUTORIAL_DIALOG_START,
        TUTORIAL_TARGET_MASK,
    }
}
