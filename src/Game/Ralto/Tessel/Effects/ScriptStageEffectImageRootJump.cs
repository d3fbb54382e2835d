using System.Numerics;

namespace Tamrin.Ralto.Tessel;

/// <summary>Lets an image jump: up in half of the time, and down in the other.</summary>
public sealed class ScriptStageEffectImageRootJump : ScriptStageEffectImageRootMove
{
    public ScriptStageEffectImageRootJump(float startTime, float duration, float height)
        : base(startTime, duration / 2, EasingType.quadOut, Vector3.Zero, new Vector3(0, height, 0)) =>
        ChainNext = new ScriptStageEffectImageRootMove(
            startTime: 0,
            duration / 2,
            EasingType.quadIn,
            new Vector3(0, height, 0),
            Vector3.Zero
        );
}
