using System.Numerics;

namespace Lumo;

/// <summary>The finger carries a sweet from the tray to a character, until the player does it.</summary>
public sealed class Tutorial0070Dialog : GuideDialog
{
    const float RestSeconds = 1;
    const float WaySeconds = 2;
    const float ArrivalSeconds = 0.5f;

    /// <summary>How high above the character's feet the sweet arrives.</summary>
    const float Height = 100;

    float _time;

    static RoomController Room => RoomController.Inst!;

    static SceneObject Dish => Room.CandySet.Need("CandyRoot").Need("Dish");

    protected override void OnCreate()
    {
        base.OnCreate();
        // A tray that the player has opened already would otherwise close now.
        Room.PlayOpenCloseSweetsAnimation(isForceClose: true);
        Room.PlayOpenCloseSweetsAnimation(isForceClose: false);
    }

    protected override void OnUpdate()
    {
        Finger.Object.Active = !IsDone && Input.Touches.IsEmpty;
        if (Finger.Object.Active && (_time += Time.RealDelta) >= RestSeconds + WaySeconds + ArrivalSeconds)
            _time = 0;
    }

    /// <summary>The sweet has to be picked up, and may be dropped anywhere on the way. No neighbour on the tray is cut.</summary>
    protected override Rect LightOn(SceneObject wanted)
    {
        var light = AroundCharacter(wanted);
        if (!IsDone)
        {
            foreach (var sweet in Room.CandySet.Children.Where(static sweet => sweet.IsShown))
                light = Around(light, Around(sweet.Need("Dish")));
        }
        return light;
    }

    protected override void Point(SceneObject wanted)
    {
        var (from, to) = (OnScreen(Dish, Vector3.Zero), OnScreen(wanted, Vector3.Zero) + new Vector2(0, Height));
        var share = Math.Clamp((_time - RestSeconds) / WaySeconds, 0, 1);
        Finger.Place.AnchoredPosition = Vector2.Lerp(from, to, share);
    }
}
