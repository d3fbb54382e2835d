using System.Numerics;

namespace Lumo;

/// <summary>The finger taps on the wanted thing, near its edge.</summary>
public sealed class TutorialFingerMoveDialog : GuideDialog
{
    /// <summary>Seconds for which the finger shows each of its two pictures.</summary>
    const float BeatSeconds = 1;

    /// <summary>How far the finger's tip reaches into the light, so that a tap a little beside it still counts.</summary>
    const float Inset = 30;

    /// <summary>How much room the hand takes beside and below its tip.</summary>
    static readonly Vector2 Reach = new(98, 96);

    float _time;

    protected override float SpeechDistance => Reach.Y + 12;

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

    /// <summary>
    /// From below, so that the hand hides little of what it points at. Where the screen ends it comes from above, and
    /// from the left.
    /// </summary>
    protected override void Point(SceneObject wanted)
    {
        var (thing, edge, hand) = (Around(wanted), Screen.Size / 2, Finger.Place);
        var turn = new Vector2(thing.Center.X + Reach.X > edge.X ? -1 : 1, thing.Y - Reach.Y < -edge.Y ? -1 : 1);
        hand.LocalScale = new Vector3(turn, 1);
        hand.AnchoredPosition = new Vector2(thing.Center.X, turn.Y > 0 ? thing.Y + Inset : thing.Top - Inset);
    }
}
