/*
 * Turns touch, wheel, long tap and flick callbacks into a text on one label, and moves a particle
 * emitter along with the finger. OnStart wires the callbacks that last; Begin runs at the start of
 * a touch and hangs a handler from Tell on that touch's info for each gesture.
 */
using System.Numerics;

namespace Lumo;

/// <summary>Names every gesture in the gallery, and strews stars where a finger goes.</summary>
public sealed class GalleryTouches : Component
{
    const float StarsPerSecond = 45;

    public Label Last { get; set; } = null!;

    public ParticleEmitter Trail { get; set; } = null!;

    protected override void OnStart()
    {
        var touches = Get<MultiTouchController>()!;
        touches.OnTouchBegan = Begin;
        touches.OnTouchMove = (info, _) => Follow(info.LastPos);
        // Ends only the flow of new stars; Follow turns it on again with the next move.
        touches.OnTouchFinaly = (_, _) => Trail.Rate = 0;
        touches.OnWheelUpdate = axis => Last.Text = axis > 0 ? "ホイール うえ" : "ホイール した";
        // The long tap and the flick come from child buttons with events of their own, apart from
        // the gestures that Begin names.
        Object.GetInChildren<LongTap>()!.OnLongTap.Add(() => Last.Text = "ボタンの ながおし");
        Object
            .GetInChildren<FlickEvent>()!
            .OnFlick.Add(way => Last.Text = $"ボタンを はじいた {MathF.Atan2(way.Y, way.X) / Angles.Degree:0}°");
    }

    void Begin(MultiTouchController.TouchInfo info, Touch touch)
    {
        // Stands until a recognised gesture overwrites it.
        Last.Text = "さわった";
        info.OnTap = Tell("タップ");
        info.OnLongTap = Tell("ながおし");
        info.OnSwipeLeft = Tell("スワイプ ←");
        info.OnSwipeRight = Tell("スワイプ →");
        info.OnSwipeUp = Tell("スワイプ ↑");
        info.OnSwipeDown = Tell("スワイプ ↓");
        info.OnFlickLeft = Tell("フリック ←", isLast: true);
        info.OnFlickRight = Tell("フリック →", isLast: true);
        info.OnFlickUp = Tell("フリック ↑", isLast: true);
        info.OnFlickDown = Tell("フリック ↓", isLast: true);
    }

    /// <summary>
    /// A handler that shows a gesture's name. A flick has to end its touch, or it would count as a tap too.
    /// </summary>
    MultiTouchController.OnInputEvent Tell(string gesture, bool isLast = false) =>
        (_, _) =>
        {
            Last.Text = gesture;
            return isLast;
        };

    void Follow(Vector2 finger)
    {
        var canvas = Object.GetInParents<Canvas>()!;
        // The finger's point has no depth, so the canvas's plane distance supplies it before the
        // camera converts the point to world space.
        Trail.Place.Position = Camera.Main!.ToWorld(new Vector3(finger, canvas.PlaneDistance));
        Trail.Rate = StarsPerSecond;
    }
}
