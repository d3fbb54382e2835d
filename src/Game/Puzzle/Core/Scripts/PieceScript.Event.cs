namespace Lumo;

public sealed partial class PieceScript
{
    /// <summary>What a block of a script answers to. Those that the game doesn't raise are for the command SET.</summary>
    public enum Event
    {
        /// <summary>Nothing runs.</summary>
        WAIT,
        SETUP,
        TAP_BEGAN,
        TAP,
        LONG_TAP,
        UNION,

        /// <summary>A bomb's fuse has run out.</summary>
        FIRE,
        CHAIN,
        EXPLODE,
        SPARK,

        /// <summary>The last bonus begins.</summary>
        FINISH,
        FINISH_FUNC1,
        FINISH_FUNC2,
        FINISH_FUNC3,
        FINISH_FUNC4,
        SKILL,
        SKILL_END,
        SKILL_FUNC1,
        SKILL_FUNC2,
        SKILL_FUNC3,
        SKILL_TAP_BEGAN,
        SKILL_TAP,
        SKILL_LONG_TAP,
        SKILL_UNION,
        SKILL_CHAIN,
        SKILL_EXPLODE,
        SKILL_SPARK,
        TUTORIAL,
    }
}
