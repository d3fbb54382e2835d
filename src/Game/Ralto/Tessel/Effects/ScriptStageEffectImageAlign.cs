using System.Numerics;

namespace Tamrin.Ralto.Tessel;

/// <summary>Has an image's position count from another point of the stage, and may put it there.</summary>
public sealed class ScriptStageEffectImageAlign(string? align, bool isMove)
    : BaseScriptStageEffectImage(startTime: 0, duration: 0, EasingType.linear)
{
    public override void Update(ScriptStageEffectController controller, float progress) { }

    public override void End(ScriptStageEffectController controller)
    {
        var image = ImageOf(controller);
        image.Align = align;
        if (isMove)
            image.AlignPosition = Vector3.Zero;
    }

    protected override void Start(ScriptStageEffectController controller) { }
}
