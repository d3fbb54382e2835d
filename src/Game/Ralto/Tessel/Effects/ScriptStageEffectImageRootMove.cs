/*
 * Hands the controller a root offset at the start, on each update and at the end. A subclass may
 * reshape the path between by overriding GetRelativePosition, as the quake does.
 */
using System.Numerics;

namespace Tamrin.Ralto.Tessel;

/// <summary>Moves an image's root, so that the image itself keeps its place on the stage.</summary>
public class ScriptStageEffectImageRootMove(
    float startTime,
    float duration,
    BaseScriptStageEffect.EasingType easing,
    Vector3 from,
    Vector3 to
) : BaseScriptStageEffect(startTime, duration, easing)
{
    public override void Update(ScriptStageEffectController controller, float progress) =>
        Add(controller, from + GetRelativePosition(progress));

    public override void End(ScriptStageEffectController controller) => Add(controller, to);

    protected override void Start(ScriptStageEffectController controller) => Add(controller, from);

    /// <summary>
    /// Counts from the start offset: halfway down from a height of 100 it is -50, which Update adds
    /// to 100.
    /// </summary>
    protected virtual Vector3 GetRelativePosition(float progress) => (to - from) * Ease(progress);

    static void Add(ScriptStageEffectController controller, Vector3 position) =>
        ((ScriptImageController)controller).AddOneTimeRootPosition(position);
}
