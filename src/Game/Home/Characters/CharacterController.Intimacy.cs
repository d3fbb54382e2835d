namespace Lumo;

public sealed partial class CharacterController
{
    public const int INTIMACY_MAX_POINT = 20000;
    public const int INTIMACY_UP_TYPE_STROKED = 1;
    public const int INTIMACY_UP_TYPE_CANDY = 2;
    public const int INTIMACY_UP_TYPE_CAKE = 3;

    /// <summary>The heart above a character shows a further number for each so many points.</summary>
    const int PointsPerHeart = 5000;
    const float HeartSeconds = 1.4f;

    public enum Intimacy
    {
        LEVEL1 = 1,
        LEVEL2 = 2,
        LEVEL3 = 3,
    }

    public Intimacy CharacterIntimacy { get; set; }

    /// <summary>A stroke has counted already; further ones are only enjoyed.</summary>
    public bool IntimacyIncreasedByTouch { get; set; }

    /// <summary>It waits for sweets with its mouth open.</summary>
    public bool isAbleToEatSweets { get; set; }

    static RoomControllerAccessor RoomCommands => NetManager.Inst.Room;

    public void OnStroked()
    {
        var isOwn =
            CharacterType is not (Type.FRIEND or Type.EVENT)
            && RoomController.Inst?.CurrentRoomMode != RoomController.RoomMode.FRIEND_ROOM;
        if (!isOwn || IntimacyIncreasedByTouch)
            return;
        Start(OnSetIntimacyUp(INTIMACY_UP_TYPE_STROKED, isFriendRoom: false));
        IntimacyIncreasedByTouch = true;
    }

    public void OnCandyRecieved(int sweetsID, bool isFriendRoom)
    {
        var upType = sweetsID == AppDefine.SWEETS_CANDY_ID ? INTIMACY_UP_TYPE_CANDY : INTIMACY_UP_TYPE_CAKE;
        Start(OnSetIntimacyUp(upType, isFriendRoom));
        (StateObject as CharacterState_Candy)?.Receive(sweetsID);
        CharacterStatus.StatietyUp(sweetsID);
    }

    /// <summary>Tells the server that the character was stroked or fed.</summary>
    public IEnumerator<Wait> OnSetIntimacyUp(int upType, bool isFriendRoom)
    {
        if (isFriendRoom)
        {
            if (Data.GetFriend(RoomController.Inst?.RoomOwnerID ?? 0) is { } friend)
                yield return ServerCall.SendQuietly(
                    RoomCommands.GiveFriendCandy(CharacterID, friend.UserID, friend.MID)
                );
        }
        else if (CharacterType == Type.FRIEND)
            yield return ServerCall.SendQuietly(RoomCommands.UpdateFriendCharacterIntimacy(upType));
        else
            yield return Start(RaiseIntimacy(upType));
    }

    IEnumerator<Wait> RaiseIntimacy(int upType)
    {
        var beginsMission = false;
        yield return ServerCall.SendQuietly(RoomCommands.UpdateCharacterIntimacy(CharacterID, upType, Take));
        if (beginsMission && RoomController.Inst?.CurrentRoomMode == RoomController.RoomMode.SELF_ROOM)
            yield return CharacterMissionStartDialog.Open(CharacterID, Data.Mission);

        void Take(DBResult? result)
        {
            if (result is null)
                return;
            beginsMission = result.GetValue("IS_CHARACTER_MISSION", 0) == 1;
            if (beginsMission)
                Data.Mission.SetData(result);
            // The reply may come after the character has left the room.
            if (Data.TakeIntimacy(result) is { } record && IsRoomCharacter && !IsGone)
                ShowIntimacy(record);
        }
    }

    void ShowIntimacy(CharacterData record)
    {
        var level = (Intimacy)record.IntimacyLV;
        var hasRisen = level > CharacterIntimacy;
        CharacterIntimacy = level;
        if (hasRisen)
            CharacterResourceManager.Inst.Start(Resource!.InitAnimations(forcing: true));
        var isBestFriendNow = hasRisen && level == Intimacy.LEVEL3;
        if (!isBestFriendNow)
            TouchEffectController.Inst?.PlayIntimacyUpEffect(
                this,
                HeartSeconds,
                record.IntimacyPoint / PointsPerHeart + 1
            );
        var sound = isBestFriendNow ? AppDefine.SE.COMMU_INTIMACY_MAX : AppDefine.SE.COMMU_INTIMACY_UP;
        SoundManager.Inst.PlaySE(sound, SoundManager.SEType.PieceUnion);
        Log.Info("親密度上がりました");
        RoomController.Inst?.ReleaseActionNotification();
    }
}
