using System.Numerics;

namespace Lumo;

public sealed partial class RoomSelectDialog
{
    /// <summary>How far the room is raised above the list, and how many units a second.</summary>
    const float RaisedHeight = 1.6f;
    const float RaiseSpeed = 10;

    /// <summary>Radians a second of the outlines' pulse and the selected piece's blinking.</summary>
    const float PulseSpeed = 8;

    /// <summary>A piece that is tapped or put down gives way like jelly: for so many seconds, by this share of its size.</summary>
    const float WobbleSeconds = 0.45f;
    const float WobbleDepth = 0.09f;
    const float WobbleSwings = 2;

    Routine? _wobbling;

    /// <summary>A piece of the list has taken the place of the tapped one.</summary>
    bool _hasPicked;

    /// <summary>Is moved over a piece that has been put down, to carry the effect.</summary>
    public SceneObject Spot { get; set; } = null!;

    protected override void OnUpdate()
    {
        if (FurnitureManager.Inst is not { } furniture || DialogID == 0)
            return;
        var room = furniture.HomeRoom.Place;
        var step = (_isEnd ? -RaiseSpeed : RaiseSpeed) * Time.RealDelta;
        room.LocalPosition = new Vector3(0, Math.Clamp(room.LocalPosition.Y + step, 0, RaisedHeight), 0);
        if (_isEnd)
            return;
        Highlight(MathF.Sin((float)(PulseSpeed * Time.RealNow % Math.Tau)));
        ShowCoins();
    }

    protected override void OnDestroy() => FurnitureManager.Inst?.HomeRoom.OrNone()?.Place.LocalPosition = Vector3.Zero;

    static void Tint(FurnitureSlot slot, Color color) => Furniture[slot]?.Get<SpriteRenderer>()?.Color = color;

    /// <summary>
    /// The tapped piece blinks. One that was picked for its place shows its own colours, which are what it is chosen by;
    /// then, without a selection, and in the lesson, all outlines pulse to invite a tap.
    /// </summary>
    void Highlight(float pulse)
    {
        var isBlinking = _selectedFurnitureType != FurnitureSlot.None && !_hasPicked && !_isRoomTutorial;
        if (isBlinking)
            Tint(_selectedFurnitureType, new Color(1, 0.9f + 0.1f * pulse, 0.75f + 0.25f * pulse));
        Furniture.SetOutlines(
            isBlinking || IsLockedRoomSelected ? Color.Clear : Color.White.WithAlpha(0.1f + 0.7f * pulse)
        );
    }

    void Select(FurnitureSlot slot)
    {
        Tint(_selectedFurnitureType, Color.White);
        (_selectedFurnitureType, _hasPicked) = (slot, false);
    }

    void Celebrate(FurnitureSlot slot)
    {
        if (_isEnd || Furniture[slot]?.Get<BoxCollider>() is not { } box)
            return;
        var middle = Home.RoomController.RoomCamera.ToScreen(box.Place.ToWorldPoint(box.Center));
        Spot.Place.AnchoredPosition = new Vector2(middle.X, middle.Y);
        Effect.Play("Screens/Furniture/Placed", Spot);
        SoundManager.Inst.PlaySE(AppDefine.SE.COMMU_LANDING);
        Wobble(slot);
    }

    /// <summary>Wall and floor fill the screen, and would uncover its edges.</summary>
    void Wobble(FurnitureSlot slot)
    {
        Stop(_wobbling);
        if (slot is not (FurnitureSlot.Wall or FurnitureSlot.Floor) && Furniture[slot] is { } piece)
            _wobbling = Start(Wobbling(piece.Place));
    }

    static IEnumerator<Wait> Wobbling(Place piece)
    {
        var size = piece.LocalScale;
        try
        {
            for (var share = 0f; share < 1; share += Time.RealDelta / WobbleSeconds)
            {
                var squash = WobbleDepth * (1 - share) * MathF.Sin(share * WobbleSwings * MathF.Tau);
                piece.LocalScale = size * new Vector3(1 + squash, 1 - squash, 1);
                yield return Wait.Frame;
            }
        }
        finally
        {
            piece.LocalScale = size;
        }
    }
}
