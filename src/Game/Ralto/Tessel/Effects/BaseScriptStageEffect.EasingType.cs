namespace Tamrin.Ralto.Tessel;

public abstract partial class BaseScriptStageEffect
{
    /// <summary>How an effect runs through its time. Scripts write these names.</summary>
    public enum EasingType
    {
        linear = 0,

        /// <summary>Slow at first.</summary>
        quadIn = 1,

        /// <summary>Slow at last.</summary>
        quadOut = 2,
    }
}
