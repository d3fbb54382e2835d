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

    /// <summary>From the left if there is no room for the hand on the right.</summary>
    protected override void Point(SceneObject wanted)
    {
        var tip = Around(wanted).Centre;
        var hand = Finger.Place;
        var side = tip.X + TipToMiddle.X + hand.Rect.Width / 2 > Screen.Width / 2 ? -1 : 1;
        hand.LocalScale = new Vector3(side, 1, 1);
        hand.AnchoredPosition = tip + TipToMiddle * new Vector2(side, 1);
    }
}
