using System.Numerics;

namespace Tamrin.Ralto.Tessel;

/// <summary>Moves an image to a place that counts from a point of the stage; without a point, from its origin.</summary>
public sealed class ScriptStageEffectImageMove : ScriptStageEffectImageStageMove
{
    public ScriptStageEffectImageMove(float startTime, float duration, EasingType easing, string? align, Vector3 to)
        : base(startTime, duration, easing, ScriptEngineADV.Align.GetPosition(align) + to)
    {
        if (align is not null)
            ChainNext = new ScriptStageEffectImageAlign(align, isMove: false);
    }
}
