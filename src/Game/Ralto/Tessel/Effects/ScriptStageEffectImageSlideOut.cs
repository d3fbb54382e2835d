using System.Numerics;

namespace Tamrin.Ralto.Tessel;

/// <summary>Lets an image leave the stage over an edge, and then wait off it.</summary>
public sealed class ScriptStageEffectImageSlideOut : ScriptStageEffectImageStageMove
{
    readonly SlideDirection _dir;

    /// <param name="dir">Which way the image moves.</param>
    public ScriptStageEffectImageSlideOut(float startTime, float duration, EasingType easing, string dir)
        : base(startTime, duration, easing, Vector3.Zero)
    {
        _dir = SlideDirection.Of(dir);
        ChainNext = new ScriptStageEffectImageAlign("standby", isMove: true);
    }

    protected override void Start(ScriptStageEffectController controller)
    {
        base.Start(controller);
        To = _dir.Exit(From);
    }
}
