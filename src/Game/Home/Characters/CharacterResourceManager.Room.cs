namespace Lumo;

public sealed partial class CharacterResourceManager
{
    private partial IEnumerator<Wait> FollowLeaderAndCompanion()
    {
        var isDue = ResetRoomCharacter;
        _resetRoomCharacter = false;
        if (!isDue || RoomCharacterManager.Inst is not { } room)
            yield break;
        Data.RoomAppearCharacter1 = MainCharacter?.CharacterID ?? 0;
        Data.RoomAppearCharacter2 = SubCharacter?.CharacterID ?? 0;
        SaveResource();
        yield return room.Init(RoomController.RoomMode.SELF_ROOM, roomData: null);
    }

    private partial void TellRoomOfLeader() =>
        RoomCharacterManager.Inst?.MainCharacter = MainCharacter?.Object.OrNone()?.Get<CharacterController>();

    private partial void TellRoomOfCompanion() =>
        RoomCharacterManager.Inst?.SubCharacter = SubCharacter?.Object.OrNone()?.Get<CharacterController>();
}
