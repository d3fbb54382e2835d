namespace Lumo;

public sealed partial class RoomController
{
    /// <summary>The day's gift has been brought, or there is none. No stranger comes before that.</summary>
    bool _giftPresented;
    Routine? _bringingGift;
    Routine? _showingGift;

    /// <summary>The player is looking at the own room, and busy with nothing else in it.</summary>
    bool IsRoomAtRest =>
        IsRoomInFront
        && CurrentRoomMode == RoomMode.SELF_ROOM
        && !Home.IsLeaving
        && DialogManager.Inst.CurrentDialogNum == 0
        && !NetManager.Inst.IsLoading
        && !LoadingIconManager.Inst.IsShowing
        && !TouchProhibitedByGift
        && !_areObjectsClosed
        && SweetsReleased;

    /// <summary>Has the room's first character bring the day's gift, as soon as nothing else is going on.</summary>
    public Routine CheckEggGift(bool isTutorialGift)
    {
        Stop(_bringingGift);
        return _bringingGift = Start(BringEggGift(isTutorialGift));
    }

    /// <summary>Takes the gift that a character holds out, and shows it. A second call waits for the first.</summary>
    public Routine OpenEggGiftDialog() =>
        _showingGift is { HasEnded: false } ? _showingGift : _showingGift = Start(TakeEggGift());

    static bool HandOverGift() => Characters.RoomCharacter1?.Interrupt(CharacterState.Interrupts.PRESENT) ?? false;

    IEnumerator<Wait> BringEggGift(bool isTutorialGift)
    {
        // The tutorial, which finds the gift passed over, has its own dialog open and waits only for the character.
        var (isUrgent, isBrought) = (_giftPresented, false);
        // It goes on only with the gift, so one that the server has refused is brought again.
        while (Data.UserGift.Recieve == 0 && (isTutorialGift || Data.User.IsPastIntro && !isBrought))
        {
            isBrought |= _showingGift is not { HasEnded: false } && (isUrgent || IsRoomAtRest) && HandOverGift();
            yield return Wait.Frame;
        }
        _giftPresented = true;
    }

    IEnumerator<Wait> TakeEggGift()
    {
        SoundManager.Inst.PlaySE(AppDefine.SE.GIFT_OPEN, SoundManager.SEType.BombExplode);
        if (CurrentRoomMode == RoomMode.EVENT_ROOM)
            yield break;
        DBResult? result = null;
        var (room, isFriend) = (NetManager.Inst.Room, IsFriendRoom);
        Action<DBResult?> take = reply => result = reply;
        yield return ServerCall.Send(isFriend ? room.TouchFriendCharacter(take) : room.SetGiftRecieved(take));
        if (result is null)
            yield break;
        Home.HeaderController.Refresh();
        var gift = isFriend
            ? result.GetRecord<UserGiftData>("FRIEND_GIFT")
            : result.GetRecord<UserGiftData>("GIFT") ?? Data.UserGift;
        if (gift is not null)
            yield return ShowGift(gift, result.GetRecord<UserGiftData>("BONUS_GIFT"));
        // The tutorial goes on as soon as this is set, so it waits until the player has seen the gift.
        if (!isFriend)
            Data.UserGift.Recieve = 1;
    }

    static Routine ShowGift(UserGiftData gift, UserGiftData? bonus)
    {
        var hasBonus = bonus is { ObjectType: not 0 };
        return new HomeDialog { Mode = AppDefine.DisplayMode.GIFTS }.Open<OpenGiftDialog>(
            hasBonus ? OpenGiftDialog.DoublePath : OpenGiftDialog.PATH,
            dialog =>
            {
                dialog.SetContent(gift);
                if (hasBonus)
                    dialog.SetSecondContent(bonus!);
            },
            "ギフトを もらったよ"
        );
    }
}
