using System.Numerics;

namespace Lumo;

/// <summary>The team's balloon, which floats above the room's first character and shows only with it.</summary>
public sealed class ShowdownBalloon : Component
{
    /// <summary>How far it floats before the character, so that a touch meets it first.</summary>
    const float Nearer = 0.8f;

    public void SetTeamSymbol(ShowdownTeam team)
    {
        Object.Need("symbolA").Active = team == ShowdownTeam.TEAM_A;
        Object.Need("symbolB").Active = team == ShowdownTeam.TEAM_B;
    }

    protected override void OnLateUpdate()
    {
        var isOwnRoom = RoomController.Inst?.CurrentRoomMode == RoomController.RoomMode.SELF_ROOM;
        var resource = CharacterResourceManager.Inst.RoomCharcter1;
        var character = isOwnRoom ? resource?.Object.OrNone() : null;
        Object.Children[0].Active = character is { IsShown: true, Layer: Layer.Room };
        if (character is not null)
            Place.Position = character.Place.Position + new Vector3(0, resource!.FriendMarkYoffset, -Nearer);
    }
}
