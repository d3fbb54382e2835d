namespace Tamrin.Ralto.Tessel;

public abstract partial class ScriptEngineCore
{
    /// <summary>What the script waits for.</summary>
    public sealed class WaitForCompleteFlags : MultiFlagsValue
    {
        public const uint LOAD = 2;
        public const uint WAIT_USER_TOUCH = 4;
        public const uint WAIT_USER_BUTTON = 8;
        public const uint WAIT_STAGE_EFFECT = 16;

        /// <summary>What the reader needn't wait for while skipping.</summary>
        public const uint MASK_CAN_SKIP_ALL = WAIT_USER_TOUCH | WAIT_STAGE_EFFECT;
    }
}
