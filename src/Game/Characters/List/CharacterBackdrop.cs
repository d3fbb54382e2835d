using System.Numerics;

namespace Lumo;

/// <summary>
/// The backdrop of the list of characters: it slides in from where its template puts it, and back there. While it
/// covers the screen, the room's furniture isn't drawn.
/// </summary>
public sealed class CharacterBackdrop : Component
{
    const float UnitsPerSecond = 72;

    CharacterController[] _seated = [];
    float _awayX;

    public bool IsLeaving { get; set; }

    protected override void OnCreate()
    {
        _awayX = Place.Position.X;
        _seated = [.. RoomController.LeaderAndCompanion];
        Carry(_awayX);
    }

    protected override void OnUpdate()
    {
        var step = UnitsPerSecond * Time.Delta * (IsLeaving ? 1 : -1);
        var x = Math.Clamp(Place.Position.X + step, 0, _awayX);
        if (x == Place.Position.X)
            return;
        if (!IsLeaving)
            Carry(x - Place.Position.X);
        Place.Position = Place.Position with { X = x };
        FurnitureManager.Inst?.FurnitureRoot.Active = x > 0;
    }

    /// <summary>Leader and companion come in with the stage that they sit on; back into the room they find by themselves.</summary>
    void Carry(float distance)
    {
        foreach (var character in _seated.Where(static character => character.Exists()))
            character.Place.Position += new Vector3(distance, 0, 0);
    }
}
