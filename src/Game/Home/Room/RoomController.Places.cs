using System.Numerics;

namespace Lumo;

public sealed partial class RoomController
{
    /// <summary>The first places are those on the floor between which characters walk.</summary>
    const int FloorPlaceCount = 6;

    /// <summary>How far from a floor place's middle a character may come to stand.</summary>
    const float FloorScatterX = 0.1f;
    const float FloorScatterZ = 3;

    static readonly (Vector3 Position, Vector3? Detail)[] PlaceTable =
    [
        // 0 to 5: the floor
        (new(-1.1f, 0, -31), null),
        (new(0, 0, -31), null),
        (new(1.1f, 0, -31), null),
        (new(-1.4f, 0, -25), null),
        (new(0, 0, -25), null),
        (new(1.4f, 0, -25), null),
        // 6 to 8: the front, where gifts are handed over and a stranger greets, leaves and enters
        (new(0, 0, -44), null),
        (new(-3.5f, 0, -44), new(-3.5f, 0, -40)),
        (new(3.5f, 0, -44), new(3.5f, 0, -40)),
        // 9 to 11: outside the window, where a stranger greets, leaves and enters
        (new(0.5f, 1.8f, 1), new(0.65f, 1.8f, 1)),
        (new(-3, 1.8f, 1), null),
        (new(3, 1.8f, 1), null),
        // 12: where a friend's character enters
        (new(3, 0, -30), null),
        // 13: where a character that was thrown out of the room comes to complain
        (new(0, 0, -40), null),
        // 14 to 16: a dance of three
        (new(-1, 0, -31), null),
        (new(1, 0, -31), null),
        (new(0, 0, -28.5f), new(0, 0, -29)),
        // 17 and 18: a dance of two
        (new(-0.7f, 0, -30), null),
        (new(0.7f, 0, -30), null),
    ];

    public RoomPlace[] RoomPlaces { get; private set; } = [];

    public bool RoomPlacesInit => RoomPlaces.Length > 0;

    /// <summary>Makes all places anew, and free.</summary>
    public void InitRoomPlaces()
    {
        RoomPlaces = Array.ConvertAll(PlaceTable, static row => new RoomPlace
        {
            Position = row.Position,
            DetailPosition = row.Detail ?? row.Position,
        });
        foreach (var place in RoomPlaces.AsSpan(0, FloorPlaceCount))
            Scatter(place);
    }

    /// <summary>
    /// The first free floor place, with a new exact point; the character's own place if there is none. The caller gives
    /// up the old place and takes the new one.
    /// </summary>
    public RoomPlace NextPositionSelector(RoomPlace? charaPlace)
    {
        var next = RoomPlaces.Take(FloorPlaceCount).FirstOrDefault(static place => !place.Occupied);
        if (next is null)
            return charaPlace ?? RoomPlaces[0];
        Scatter(next);
        return next;
    }

    static void Scatter(RoomPlace place)
    {
        place.DetailPosition = place.Position + new Vector3(Within(FloorScatterX), 0, Within(FloorScatterZ));

        static float Within(float reach) => (Luck.Rules.NextSingle() * 2 - 1) * reach;
    }

    /// <summary>A place to stand, shared with the character that has taken it.</summary>
    public sealed class RoomPlace
    {
        public Vector3 Position { get; set; }

        /// <summary>The exact point that a character goes to.</summary>
        public Vector3 DetailPosition { get; set; }
        public CharacterController? Character { get; set; }
        public bool Occupied { get; set; }
    }
}
