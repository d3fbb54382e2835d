namespace Lumo;

/// <summary>
/// The backdrop of the list of characters: it slides in from where its template puts it, and back there. While it
/// covers the screen, the room's furniture isn't drawn.
/// </summary>
public sealed class CharacterBackdrop : Component
{
    const float UnitsPerSecond = 72;

    float _awayX;

    public bool IsLeaving { get; set; }

    protected override void OnCreate() => _awayX = Place.Position.X;

    protected override void OnUpdate()
    {
        var step = UnitsPerSecond * Time.Delta * (IsLeaving ? 1 : -1);
        var x = Math.Clamp(Place.Position.X + step, 0, _awayX);
        if (x == Place.Position.X)
            return;
        Place.Position = Place.Position with { X = x };
        FurnitureManager.Inst?.FurnitureRoot.Active = x > 0;
    }
}
