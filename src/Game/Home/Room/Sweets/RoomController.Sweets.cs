using System.Numerics;
using static Tamrin.Ralto.Utils.MultiTouchController;

namespace Lumo;

public sealed partial class RoomController
{
    const string EatingMotion = "action_14";

    /// <summary>A finger that lets go within so many points of its press has only tapped the sweet.</summary>
    const float SweetsTapDistance = 24;

    readonly UserInfoKpiData _userInfoData = new KpiDataFactory().CreateData<UserInfoKpiData>(KpiEventName.USERINFO);

    CandyController? _draggedSweets;

    /// <summary>Who gets which sweets: noted at the drop, since a purchase may come between it and the gift.</summary>
    CharacterController? _sweetsCharacter;
    int _currentSweetsID;

    /// <summary>A gift that the server hasn't counted yet. Until it has, the tray's numbers are not to be trusted.</summary>
    Routine? _givingSweets;

    public partial Routine GiveCandyToCharacter() => _givingSweets = Start(GiveSweets());

    /// <summary>A touch has begun on "candy" or "cake": binds its move and its end.</summary>
    void BeginSweetsDrag(TouchInfo info, SceneObject sweets)
    {
        if (_draggedSweets is not null || _givingSweets is { HasEnded: false })
            return;
        _draggedSweets = sweets.GetInParents<CandyController>()!;
        _draggedSweets.PickUp();
        SweetsReleased = false;
        SoundManager.Inst.PlaySE(AppDefine.SE.COMMU_GRAB);
        info.OnTouchMove = OnCandyMoved;
        info.OnTouchFinaly = OnCandyMoveEnd;
    }

    void OnCandyMoved(TouchInfo info, Touch touch)
    {
        if (_draggedSweets is null)
            return;
        _draggedSweets.MoveTo(info.LastPos);
        foreach (var character in Characters.Residents)
        {
            var isSleepingGuest =
                character == Characters.FriendCharacter && character.CurrentState == CharacterController.State.SLEEP;
            if (!isSleepingGuest && !character.CharacterStatus.IsFull)
                character.Interrupt(CharacterState.Interrupts.CANDY);
        }
    }

    void OnCandyMoveEnd(TouchInfo info, Touch touch)
    {
        if (_draggedSweets is not { } sweets)
            return;
        if (touch.Phase != TouchPhase.Ended || WaitingCharacterAt(info.LastPos) is not { } character)
        {
            CancelSweetsDrag();
            // In a friend's room a drop that misses uses up the visit's candy too; a mere tap doesn't.
            IsCanGiveFriendCandy &= info.TouchingDistance <= SweetsTapDistance;
            return;
        }
        (_draggedSweets, _sweetsCharacter, _currentSweetsID) = (null, character, sweets.ID);
        sweets.Release(isEaten: sweets.Num > 0);
        if (sweets.Num > 0)
            GiveCandyToCharacter();
        else
            Start(OpenBuyCandyDilog(sweets.ID, character));
    }

    void CancelSweetsDrag()
    {
        if (_draggedSweets is null)
            return;
        _draggedSweets.Release(isEaten: false);
        _draggedSweets = null;
        SweetsReleased = true;
    }

    /// <summary>The waiting character under the finger, the foremost if there are several.</summary>
    CharacterController? WaitingCharacterAt(Vector2 point) =>
        Physics
            .CastAll(RoomCamera.RayThrough(point), Layer.Room)
            .Select(static hit => hit.Object.GetInParents<CharacterController>())
            .FirstOrDefault(WaitsForSweets);

    static bool WaitsForSweets(CharacterController? character) =>
        character is { IsWorking: true, CurrentState: CharacterController.State.CANDY, isAbleToEatSweets: true }
        && character.Object.GetInChildren<Animator>()?.CurrentState().Name != EatingMotion;

    IEnumerator<Wait> GiveSweets()
    {
        if (_sweetsCharacter.OrNone() is not { } character)
            yield break;
        _sweetsCharacter = null;
        if (IsFriendRoom)
        {
            SetAllSweetsColliderOff();
            IsCanGiveFriendCandy = false;
        }
        character.OnCandyRecieved(_currentSweetsID, IsFriendRoom);
        SweetsReleased = true;
        var owner = character.CharacterType == CharacterController.Type.FRIEND ? Data.VisitorID : RoomOwnerID;
        var before = Data.SweetsDataList;
        // The character has just queued its own command. This one is queued at once too, so that it outlives the scene.
        var call = ServerCall.SendQuietly(
            NetManager.Inst.Room.SetSweetsGiven(
                ResourceManager.ObjectType.Sweets,
                _currentSweetsID,
                owner,
                character.CharacterID
            )
        );
        yield return call;
        if (!call.Failed)
            SendKpiForSweets(before);
        RefreshAllSweets();
    }

    /// <summary>Offers the sweets for coins. The character waits with its mouth open, since game time stands still.</summary>
    IEnumerator<Wait> OpenBuyCandyDilog(int sweetsID, CharacterController sweetsCharacter)
    {
        var dialogsBefore = DialogManager.Inst.OpenedCount;
        Time.Scale = 0;
        try
        {
            List<ShopSweetsData> offers = [];
            var call = ServerCall.Send(NetManager.Inst.Shop.GetShopSweetsData(offers));
            yield return call;
            if (call.Failed || offers.Find(offer => offer.ID == sweetsID) is not { } offer)
                yield break;
            yield return new HomeDialog { Mode = AppDefine.DisplayMode.SHOP }.Open<ShopCandyDialog>(
                ShopCandyDialog.PATH,
                dialog =>
                {
                    dialog.InitItems(offer);
                    dialog.SweetsCharacter = sweetsCharacter;
                }
            );
            // After a purchase its message is still open, and hands the sweets over when it is closed.
            yield return Wait.While(() => !SweetsReleased && DialogManager.Inst.HasOpenAfter(dialogsBefore));
        }
        finally
        {
            Time.Scale = 1;
            SweetsReleased = true;
        }
        RefreshAllSweets();
    }

    void SendKpiForSweets(List<UserSweetsData> beforeSweetsDataList)
    {
        foreach (var now in Data.SweetsDataList)
        {
            var before = beforeSweetsDataList.Find(sweets => sweets.ID == now.ID);
            if (now.Amount < before?.Amount)
                _userInfoData.TellOfSweets(now.ID, now.Amount - before.Amount, ItemKpiData.L_RSN_CODE.USE_ITEM);
        }
        _userInfoData.Send();
    }
}
