namespace Lumo;

/// <summary>The backdrop of the list of characters: it slides in from where its template puts it, and back there.</summary>
public sealed class CharacterBackdrop : Component
{
    const float UnitsPerSecond = 72;

    float _awayX;

    public bool IsLeaving { get; set; }

    protected override void OnCreate() => _awayX = Place.Position.X;

    protected override void OnUpdate()
    {
        var step = UnitsPerSecond * Time.Delta * (IsLeaving ? 1 : -1);
        Place.Position = Place.Position with { X = Math.Clamp(Place.Position.X + step, 0, _awayX) };
    }
}
