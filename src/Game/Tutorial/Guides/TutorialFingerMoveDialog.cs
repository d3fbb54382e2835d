using System.Numerics;

namespace Lumo;

/// <summary>The finger taps on the wanted thing.</summary>
public sealed class TutorialFingerMoveDialog : GuideDialog
{
    /// <summary>Seconds for which the finger shows each of its two pictures.</summary>
    const float BeatSeconds = 1;

    /// <summary>From the finger's tip to the middle of its picture.</summary>
    static readonly Vector2 TipToMiddle = new(34, -32);

    float _time;

    protected override void OnUpdate()
    {
        if (_time >= 2 * BeatSeconds)
        {
            Finger.Sprite = ResourceManager.Inst.GetSprite("ui_tutrial_tap1");
            _time = 0;
            return;
        }
        _time += Time.RealDelta;
        if (_time >= BeatSeconds)
            Finger.Sprite = ResourceManager.Inst.GetSprite("ui_tutrial_tap2");
    }

    protected override void Point(SceneObject wanted) =>
        Finger.Place.AnchoredPosition = Around(wanted).Centre + TipToMiddle;
}
