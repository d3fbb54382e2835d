using System.Numerics;

namespace Tamrin.Ralto.Tessel;

/// <summary>Moves an image to a point of the stage, or a way off it. Without a point it goes to a place of the panel.</summary>
public sealed class ScriptStageEffectImageMove : ScriptStageEffectImageStageMove
{
    public ScriptStageEffectImageMove(float startTime, float duration, EasingType easing, string? align, Vector3 to)
        : base(startTime, duration, easing, ScriptEngineADV.Align.GetPosition(align) + to)
    {
        if (align is not null)
            ChainNext = new ScriptStageEffectImageAlign(align, isMove: false);
    }
}
