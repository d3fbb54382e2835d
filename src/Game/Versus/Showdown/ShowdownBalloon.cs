using System.Numerics;

namespace Lumo;

/// <summary>
/// The team's balloon, which floats above the first character of the player's room and shows only with it. While the
/// player is in another room it stays where it is.
/// </summary>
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
        // On the way to another room and back, the character is parked.
        if (
            RoomController.Inst?.CurrentRoomMode != RoomController.RoomMode.SELF_ROOM
            || CharacterResourceManager.Inst.RoomCharcter1 is not { } resource
            || resource.Object.OrNone() is not { } character
            || character.Get<CharacterController>() is not { IsRoomCharacter: true }
        )
            return;
        Object.Children[0].Active = character is { IsShown: true, Layer: Layer.Room };
        Place.Position = character.Place.Position + new Vector3(0, resource.FriendMarkYoffset, -Nearer);
    }
}
