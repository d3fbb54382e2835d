using System.Numerics;

namespace Lumo;

/// <summary>Darkens the whole screen except for one rectangle, by four panels around it.</summary>
public sealed class TargetMaskController : Component
{
    float _x;
    float _y;
    float _width = 100;
    float _height = 100;
    float _rootWidth;
    float _rootHeight;

    /// <summary>Something has changed, and the next frame lays the panels out.</summary>
    bool _isUpdated = true;

    /// <summary>The bright rectangle. The panels hang from the middles of its edges; those above and below are as wide.</summary>
    public SceneObject Target { get; set; } = null!;

    public SceneObject MaskTop { get; set; } = null!;

    public SceneObject MaskBottom { get; set; } = null!;

    public SceneObject MaskLeft { get; set; } = null!;

    public SceneObject MaskRight { get; set; } = null!;

    /// <summary>A frame around the target.</summary>
    public SceneObject TargetHighLight { get; set; } = null!;

    /// <summary>What rounds the bright rectangle. Their pictures are a pixel larger on each side than what they show.</summary>
    public Image[] Corners { get; set; } = [];

    /// <summary>Carries the finger. Its place is where the finger's tip comes to.</summary>
    public SceneObject Hand { get; set; } = null!;

    /// <summary>The target's middle, counted from the middle of the screen.</summary>
    public float X
    {
        get => _x;
        set => Change(ref _x, value);
    }

    public float Y
    {
        get => _y;
        set => Change(ref _y, value);
    }

    public float Width
    {
        get => _width;
        set => Change(ref _width, value);
    }

    public float Height
    {
        get => _height;
        set => Change(ref _height, value);
    }

    public bool HighLight
    {
        get => TargetHighLight.Active;
        set => TargetHighLight.Active = value;
    }

    protected override void OnCreate()
    {
        var root = Object.Place.Rect;
        (_rootWidth, _rootHeight) = (root.Width, root.Height);
        foreach (var corner in Corners)
        {
            var (sprite, seen) = (corner.Sprite!, corner.Sprite!.Region);
            corner.Sprite = sprite with { Region = new(seen.X + 1, seen.Y + 1, seen.Width - 2, seen.Height - 2) };
        }
    }

    protected override void OnUpdate()
    {
        if (!_isUpdated)
            return;
        _isUpdated = false;
        (Target.Place.AnchoredPosition, Target.Place.Size) = (new(_x, _y), new(_width, _height));
        var (besideX, besideY) = ((_rootWidth - _width) / 2, (_rootHeight - _height) / 2);
        Lay(MaskTop, new(0, besideY - _y), outward: Vector2.UnitY);
        Lay(MaskBottom, new(0, besideY + _y), outward: -Vector2.UnitY);
        Lay(MaskLeft, new(besideX + _x, _rootHeight), outward: -Vector2.UnitX, alongside: -_y);
        Lay(MaskRight, new(besideX - _x, _rootHeight), outward: Vector2.UnitX, alongside: -_y);
    }

    /// <summary>Puts a panel against the edge that it hangs from.</summary>
    static void Lay(SceneObject panel, Vector2 size, Vector2 outward, float alongside = 0)
    {
        var place = panel.Place;
        place.ExtraSize = size;
        place.AnchoredPosition =
            outward * new Vector2(place.Rect.Width, place.Rect.Height) / 2 + new Vector2(0, alongside);
    }

    void Change(ref float field, float value) => (field, _isUpdated) = (value, true);
}
