namespace Lumo;

public sealed partial class CharacterMotionController
{
    /// <summary>The states of every character's animator.</summary>
    public static class AnimationName
    {
        public const string STAND_START = "action_01_start";
        public const string STAND_LOOP = "action_01_loop";
        public const string SLEEP_END = "action_02_start";
        public const string SIT_LOOP = "action_02_loop";
        public const string SLEEP_START = "action_03_start";
        public const string SLEEP_LOOP = "action_03_loop";
        public const string SIT_START = "action_04_start";
        public const string JOY_START = "action_06_start";
        public const string JOY_LOOP = "action_06_loop";
        public const string JOY_END = "action_06_end";
        public const string DANCE_START = "action_07_start";
        public const string DANCE_LOOP = "action_07_loop";
        public const string DANCE_END = "action_07_end";
        public const string WALK_START = "action_08_start";
        public const string WALK_LOOP = "action_08_loop";
        public const string WALK_END = "action_08_end";
        public const string RUN_START = "action_09_start";
        public const string RUN_LOOP = "action_09_loop";
        public const string RUN_END = "action_09_end";
        public const string NO_EMOTION = "action_10";
        public const string RESIST = "action_11";
        public const string MEEK = "action_12";
        public const string PECK = "action_13";
        public const string SWEET = "action_14";
        public const string SPECIAL = "action_15";
        public const string GREETING = "action_16";
        public const string PRESENT = "action_17";
        public const string ANGRY = "action_18";
        public const string FALL_DOWN_START = "action_19_start";
        public const string FALL_DOWN_LOOP = "action_19_loop";
        public const string FALL_DOWN_END = "action_19_end";
        public const string SKILL = "action_skill";
    }
}
