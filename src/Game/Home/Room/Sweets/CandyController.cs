using System.Numerics;

namespace Lumo;

/// <summary>One kind of sweets on the room's tray: the sweet to be dragged, how many there are, and the cake's rest.</summary>
public sealed class CandyController : Component
{
    const int MaxShown = 99;

    /// <summary>The share of the way back to the plate that a dropped sweet covers each frame.</summary>
    const float ReturnSpeed = 0.25f;

    /// <summary>By the sweets' id: how the tray's objects for them begin, and the sweet's own name and template.</summary>
    static readonly Dictionary<int, (string Prefix, string Name, string Template)> Kinds = new()
    {
        [AppDefine.SWEETS_CANDY_ID] = ("Candy", "candy", "Characters/Candy/candyUI"),
        [AppDefine.SWEETS_CAKE_ID] = ("Cake", "cake", "Characters/Candy/cakeUI"),
    };

    UserSweetsData _data = null!;
    SceneObject _root = null!;
    SceneObject _sweets = null!;
    Collider _collider = null!;
    Image _image = null!;
    Label _numText = null!;
    Label _timeText = null!;
    bool _isOpen;
    bool _isHeld;
    bool _isTimeCountDown;
    int _shownSeconds;

    public int ID => _data.ID;
    public int Num => _data.Amount;

    static RoomController Room => RoomController.Inst!;

    static bool IsFriendRoom => Room.CurrentRoomMode == RoomController.RoomMode.FRIEND_ROOM;

    bool IsResting => _data.Given == 1;

    /// <summary>A friend's characters get no cake, and only one candy a day between them.</summary>
    bool IsForbidden => IsFriendRoom && (ID != AppDefine.SWEETS_CANDY_ID || !Room.IsCanGiveFriendCandy);

    /// <summary>Takes its place on the tray. False for sweets that have none.</summary>
    public bool Init(UserSweetsData data, SceneObject tray)
    {
        if (!Kinds.TryGetValue(data.ID, out var kind))
        {
            Log.Error("Invalid Sweets Type");
            return false;
        }
        _root = tray.Need($"{kind.Prefix}Root");
        _numText = _root.Need<Label>($"{kind.Prefix}NumText");
        _timeText = _root.Need<Label>($"{kind.Prefix}TimeText");
        Object.SetParent(_root.Need("Plate"));
        _sweets = Template.Load(kind.Template)!.Create(Object);
        _sweets.Name = kind.Name;
        _collider = _sweets.Need<SphereCollider>();
        _image = _sweets.GetInChildren<Image>()!;
        RefreshCandyData(data);
        return true;
    }

    public void RefreshCandyData(UserSweetsData data)
    {
        _data = data;
        _isTimeCountDown = IsResting;
        CheckCanGiveOrNot();
    }

    /// <summary>Slides out of the tray's button, or back into it.</summary>
    public void SetOpen(bool isOpen)
    {
        _isOpen = isOpen;
        _root.Need<Animator>().Set("isOpen", isOpen);
        _collider.Enabled = isOpen && !IsResting && !IsForbidden;
    }

    public void SetColliderOff() => _collider.Enabled = false;

    /// <summary>Lifts the sweet off its plate, before all else on the tray. Rays go through it to what lies below.</summary>
    public void PickUp()
    {
        _isHeld = true;
        _root.SiblingIndex = int.MaxValue;
        _sweets.Need<Animator>().Play("Held");
        SetColliderOff();
    }

    /// <param name="point">A point of the screen.</param>
    public void MoveTo(Vector2 point)
    {
        var camera = Room.RoomCamera;
        _sweets.Place.Position = camera.ToWorld(new Vector3(point, camera.DistanceOf(Place.Position)));
    }

    /// <summary>Ends a drag: the sweet glides back, or the next one appears on the plate.</summary>
    public void Release(bool isEaten)
    {
        _isHeld = false;
        _collider.Enabled = _isOpen;
        _sweets.Need<Animator>().Play(isEaten ? "Come" : "Rest");
        if (isEaten)
            _sweets.Place.LocalPosition = Vector3.Zero;
    }

    protected override void OnUpdate()
    {
        if (!_isHeld && _sweets.Place.LocalPosition is var offset && offset != Vector3.Zero)
            _sweets.Place.LocalPosition = offset.Length() < 1 ? Vector3.Zero : offset * (1 - ReturnSpeed);
        if (_isTimeCountDown)
            CountDown();
    }

    /// <summary>Shows a text on its badge, which is hidden without one.</summary>
    static void Write(Label label, string text)
    {
        label.Text = text;
        label.Object.Parent!.Active = text.Length > 0;
    }

    void CheckCanGiveOrNot()
    {
        var canGive = !IsResting && !IsForbidden;
        _collider.Enabled = _isOpen && canGive && !_isHeld;
        _image.Color = IsForbidden ? Color.Grey : Color.White.WithAlpha(IsResting ? 0.45f : 1);
        Write(_numText, canGive && Num > 0 ? $"x{Math.Min(Num, MaxShown)}" : "");
        ShowRest();
        _root.Need("SoldOut").Active = canGive && Num < 1;
    }

    void CountDown()
    {
        var rest = _data.RestTimeSeconds;
        if ((int)rest != _shownSeconds)
            ShowRest();
        if (rest > 0)
            return;
        _isTimeCountDown = false;
        ServerCall.SendQuietly(
            NetManager.Inst.Room.UpdateSweetsData(static _ => RoomController.Inst?.RefreshAllSweets())
        );
    }

    void ShowRest()
    {
        var seconds = _shownSeconds = (int)_data.RestTimeSeconds;
        var isShown = IsResting && !IsFriendRoom;
        Write(_timeText, isShown ? $"{seconds / 3600:00}:{seconds % 3600 / 60:00}:{seconds % 60:00}" : "");
    }
}
