/*
 * Pairs the room's places with lines by index in each late update, and keeps the lines for reuse.
 */
namespace Lumo;

/// <summary>Stands a line on each place of the room that a character holds, in that character's colour.</summary>
public sealed class RouteTest : Component
{
    static readonly Dictionary<string, Color> Colours = new()
    {
        ["MyCharacter1"] = new(0, 0, 1),
        ["MyCharacter2"] = new(0, 0.7f, 0),
    };

    readonly List<SceneObject> _lines = [];

    public Template Line { get; set; } = null!;

    protected override void OnDisable() => _lines.ForEach(static line => line.OrNone()?.Hide());

    protected override void OnLateUpdate()
    {
        // Without a room the loop is empty, and lines made earlier stay as they are.
        foreach (var (index, place) in (RoomController.Inst?.RoomPlaces ?? []).Index())
        {
            // The index grows by one from 0, so at most one line is missing here.
            if (index == _lines.Count)
                _lines.Add(Line.Create());
            var (line, holder) = (_lines[index], place.Occupied ? place.Character.OrNone() : null);
            line.Active = holder is not null;
            line.Place.Position = place.DetailPosition;
            // Other names get black, as does the hidden line of a free place.
            line.Need<SpriteRenderer>("Bar").Color = Colours.GetValueOrDefault(
                holder?.Object.Name ?? "",
                new Color(0, 0, 0)
            );
        }
    }
}
