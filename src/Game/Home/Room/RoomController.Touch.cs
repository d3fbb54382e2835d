using System.Numerics;
using static Lumo.CharacterState;
using static Tamrin.Ralto.Utils.MultiTouchController;

namespace Lumo;

public sealed partial class RoomController
{
    // Distances on the screen, in points.

    /// <summary>A finger that is this far from where it came down before the long press strokes, and picks nothing up.</summary>
    const float StrokeDistance = 50;

    /// <summary>A stroke counts while the finger is further than this from where it came down.</summary>
    const float StrokeHitDistance = 3;

    /// <summary>A release no further than this from the press is a poke.</summary>
    const float PeckDistance = 5;

    /// <summary>So many frames with the finger on a character make a stroke.</summary>
    const int HitsPerStroke = 6;

    // How far from the point under the finger each icon and ripple shows, in the room's units.
    static readonly Vector3 TouchIconOffset = new(0, 0.2f, -2);
    static readonly Vector3 GrabIconOffset = new(0.2f, 0.9f, -2);
    static readonly Vector3 StrokeRippleOffset = new(0, 0.35f, -3);
    static readonly Vector3 PeckRippleOffset = new(-0.1f, 0.3f, -3);
    static readonly Vector3 GrabRippleOffset = new(0, 0.7f, -3);

    /// <summary>The hand lies flat for a stroke, and is turned by this to point down for a poke.</summary>
    static readonly Vector3 PointingAngles = new(0, 0, 90);

    SceneObject _touchIcon = null!;
    SceneObject _grabIcon = null!;

    /// <summary>The character that the touch began on, or has slid onto.</summary>
    CharacterController? _touchedCharacter;
    TouchMode _touchMode;
    int _strokeValue;

    /// <summary>In a friend's room: the next stroke brings a gift.</summary>
    bool _canTouchFriendChara;
    Action? _tutorialStrokeAction;

    enum TouchMode
    {
        Undecided,
        Stroking,

        /// <summary>The press was long, and picks the character up in the next frame.</summary>
        Reaching,
        Carrying,
    }

    static bool TakesTouches =>
        HomeManager.Inst?.GetDisplayMode()
            is AppDefine.DisplayMode.ROOM
                or AppDefine.DisplayMode.FRIEND_ROOM
                or AppDefine.DisplayMode.EVENT_GROW;

    /// <summary>None once the character has left the room, or another screen has come, in the middle of the touch.</summary>
    CharacterController? Touched =>
        _touchedCharacter is { IsWorking: true, IsRoomCharacter: true } && TakesTouches ? _touchedCharacter : null;

    /// <summary>The action runs once, after the next stroke.</summary>
    public void SetTutorialStrokeAction(Action? action) => _tutorialStrokeAction = action;

    protected override void OnStart()
    {
        (_touchIcon, _grabIcon) = (Object.Need("TouchIcon"), Object.Need("GrabIcon"));
        Object.Need<MultiTouchController>().OnTouchBegan = OnTouchBegan;
    }

    static CharacterController? RoomCharacterOf(SceneObject? thing) =>
        thing?.GetInParents<CharacterController>() is { IsRoomCharacter: true } character ? character : null;

    /// <summary>Gives a touch the handlers of whatever lies under it.</summary>
    void OnTouchBegan(TouchInfo info, Touch touch)
    {
        if (touch.Finger > 0 || !TakesTouches || ObjectAt(info.LastPos) is not { } touched)
            return;
        if (TouchProhibitedByGift)
        {
            if (_mysterygiftList.Exists(touched.IsWithin))
                info.OnTap = OnMysteryGiftClicked;
            return;
        }
        switch (touched.Name)
        {
            case "cake" or "candy":
                BeginSweetsDrag(info, touched);
                break;
            case "FriendMarkIcon":
                OnFriendClicked();
                break;
            case "ShowdownBalloon":
                ShowdownController.Inst?.OnTouchBalloon();
                break;
            default:
                BeginHandTouch(info, RoomCharacterOf(touched));
                break;
        }
    }

    void OnFriendClicked()
    {
        OpenFriendInfoDialog();
        Characters.FriendCharacter?.StopStateTransition();
    }

    /// <param name="character">None for a touch on the furniture, which can only become a stroke.</param>
    void BeginHandTouch(TouchInfo info, CharacterController? character)
    {
        (_touchedCharacter, _strokeValue) = (character, 0);
        _touchMode = character is null ? TouchMode.Stroking : TouchMode.Undecided;
        info.OnTouchMove = character is null ? OnTouchMoveBeginFromOutSide : OnCharacterTouchMove;
        info.OnTouchFinaly = character is null ? OnTouchMoveBeginFromOutSideEnd : OnCharacterGrabEnd;
        ShowHand(info);
    }

    void OnTouchMoveBeginFromOutSide(TouchInfo info, Touch touch)
    {
        _touchedCharacter = RoomCharacterOf(ObjectAt(info.LastPos)) ?? _touchedCharacter;
        if (Touched is { } character)
            StrokeTouchHandler(info, character);
        ShowHand(info);
    }

    void OnTouchMoveBeginFromOutSideEnd(TouchInfo info, Touch touch)
    {
        _touchedCharacter = null;
        ShowHand(info);
    }

    void OnCharacterTouchMove(TouchInfo info, Touch touch)
    {
        var isFar = info.TouchingDistance >= StrokeDistance;
        if (Touched is not { } character)
            DropCarried();
        else if (_touchMode == TouchMode.Undecided)
            // Nobody is picked up while the player learns to stroke, however slow or short the strokes are.
            _touchMode = (info.LongTapped, isFar || _tutorialStrokeAction is not null) switch
            {
                (false, true) => TouchMode.Stroking,
                (true, false) => TouchMode.Reaching,
                _ => TouchMode.Undecided,
            };
        else if (_touchMode != TouchMode.Stroking)
            GrabTouchHandler(info, character);
        else if (info.LongTapped || !isFar)
            StrokeTouchHandler(info, character);
        ShowHand(info);
    }

    void StrokeTouchHandler(TouchInfo info, CharacterController character)
    {
        if (info.TouchingDistance > StrokeHitDistance && RoomCharacterOf(ObjectAt(info.LastPos)) == character)
            _strokeValue++;
        if (_strokeValue < HitsPerStroke)
            return;
        _strokeValue = 0;
        if (!SendStroke(character))
            return;
        Log.Info($"撫でる!!!!!!{character.Object.Name}");
        SoundManager.Inst.PlaySE(AppDefine.SE.COMMU_STROKE);
        PlayRippleEffect(info, character, StrokeRippleOffset);
    }

    bool SendStroke(CharacterController character)
    {
        if (IsFriendRoom && _canTouchFriendChara)
        {
            _canTouchFriendChara = !character.Interrupt(Interrupts.PRESENT);
            return !_canTouchFriendChara;
        }
        var isAccepted = character.Interrupt(Interrupts.STROKE);
        var action = _tutorialStrokeAction;
        _tutorialStrokeAction = null;
        action?.Invoke();
        return isAccepted;
    }

    void GrabTouchHandler(TouchInfo info, CharacterController character)
    {
        if (_touchMode == TouchMode.Carrying)
        {
            var flick = character.Object.Need<CharacterFlickController>();
            flick.Carry(CarriedTo(info, character));
            if (!flick.IsCarried)
                _touchedCharacter = null;
        }
        else if (character.CharacterType != CharacterController.Type.EVENT)
            PickUp(info, character);
    }

    /// <summary>A character that refuses is left alone until the next touch.</summary>
    void PickUp(TouchInfo info, CharacterController character)
    {
        if (!character.Interrupt(Interrupts.GRAB))
        {
            _touchedCharacter = null;
            return;
        }
        _touchMode = TouchMode.Carrying;
        character.Object.Need<CharacterFlickController>().PickUp(CarriedTo(info, character));
        SoundManager.Inst.PlaySE(AppDefine.SE.COMMU_GRAB);
        PlayRippleEffect(info, character, GrabRippleOffset);
    }

    void OnCharacterGrabEnd(TouchInfo info, Touch touch)
    {
        if (Touched is not { } character || touch.Phase != TouchPhase.Ended)
            DropCarried();
        else if (_touchMode == TouchMode.Carrying)
            Throw(info, character);
        else if (info.TouchingDistance <= PeckDistance)
            Peck(info, character);
        _touchedCharacter = null;
        ShowHand(info);
    }

    void Throw(TouchInfo info, CharacterController character)
    {
        if (character.Get<CharacterFlickController>() is not { IsCarried: true } flick)
            return;
        flick.Release(CarriedTo(info, character));
        SoundManager.Inst.PlaySE(AppDefine.SE.COMMU_THROW);
    }

    void Peck(TouchInfo info, CharacterController character)
    {
        Log.Info("つつく!!");
        SoundManager.Inst.PlaySE(AppDefine.SE.COMMU_PECK);
        character.Interrupt(Interrupts.PECK);
        PlayRippleEffect(info, character, PeckRippleOffset);
    }

    void DropCarried()
    {
        _touchedCharacter.OrNone()?.Get<CharacterFlickController>()?.Drop();
        _touchedCharacter = null;
    }

    /// <summary>Shows the hand that fits the touch at the finger, or none.</summary>
    void ShowHand(TouchInfo info)
    {
        var character = Touched;
        _grabIcon.Active = character is not null && _touchMode == TouchMode.Carrying;
        _touchIcon.Active = character is not null && _touchMode != TouchMode.Carrying;
        if (character is null)
            return;
        _grabIcon.Place.Position = CarriedTo(info, character) + GrabIconOffset;
        _touchIcon.Place.Position = PointUnder(info.LastPos, character) + TouchIconOffset;
        _touchIcon.Place.LocalAngles = _touchMode == TouchMode.Stroking ? Vector3.Zero : PointingAngles;
    }

    void PlayRippleEffect(TouchInfo info, CharacterController character, Vector3 offset) =>
        Home.ObjectPoolManager.GetFromPool(RipplePool)?.Place.Position = PointUnder(info.LastPos, character) + offset;

    SceneObject? ObjectAt(Vector2 point) => Physics.Cast(RoomCamera.RayThrough(point), Layer.Room)?.Object;

    /// <summary>Where a carried character belongs. A mouse that is held down can leave the window; the character can't.</summary>
    Vector3 CarriedTo(TouchInfo info, CharacterController character) =>
        PointUnder(Vector2.Clamp(info.LastPos, Vector2.Zero, Screen.Size), character);

    /// <summary>The point of the room that shows at a point of the screen, as deep in the room as a character is.</summary>
    Vector3 PointUnder(Vector2 point, CharacterController character)
    {
        var ray = RoomCamera.RayThrough(point);
        return ray.At((character.Place.Position.Z - ray.Origin.Z) / ray.Direction.Z);
    }
}
