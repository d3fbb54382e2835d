namespace Engine;

/// <summary>
/// Draws a sprite over its place's rectangle. The sprite's borders keep their size while the middle stretches; without a
/// sprite the rectangle is plain colour.
/// </summary>
public class Image : Graphic
{
    static readonly Rect Whole = new(0, 0, 1, 1);

    Sprite? _sprite;
    Sprite? _stateSprite;
    ImageFill _fill;
    int _fillOrigin;
    float _fillAmount = 1;
    bool _fillClockwise = true;
    bool _tiled;

    public Image() => Touchable = true;

    public Sprite? Sprite
    {
        get => _sprite;
        set => ChangeSize(ref _sprite, value);
    }

    /// <summary>Shows only a part of the picture, as large as <see cref="FillAmount"/> says.</summary>
    public ImageFill Fill
    {
        get => _fill;
        set => Change(ref _fill, value);
    }

    /// <summary>The side from which the image fills; <see cref="ImageFill"/> lists them.</summary>
    public int FillOrigin
    {
        get => _fillOrigin;
        set => Change(ref _fillOrigin, value);
    }

    /// <summary>From 0, nothing, to 1, everything.</summary>
    public float FillAmount
    {
        get => _fillAmount;
        set => Change(ref _fillAmount, Math.Clamp(value, 0, 1));
    }

    /// <summary>The direction in which a radial fill grows.</summary>
    public bool FillClockwise
    {
        get => _fillClockwise;
        set => Change(ref _fillClockwise, value);
    }

    /// <summary>Repeats the sprite at its own size, from the upper left, instead of stretching it.</summary>
    public bool Tiled
    {
        get => _tiled;
        set => Change(ref _tiled, value);
    }

    /// <summary>Says that it is meant to be plain colour. Otherwise an image that shows without a sprite is a flaw.</summary>
    public bool Plain { get; set; }

    public override float PreferredWidth => _sprite?.Region.Width ?? 0;

    public override float PreferredHeight => _sprite?.Region.Height ?? 0;

    /// <summary>What a control shows in the sprite's stead while it is pressed or out of use.</summary>
    internal Sprite? StateSprite
    {
        get => _stateSprite;
        set => Change(ref _stateSprite, value);
    }

    /// <summary>The sprite, or what a control shows in its stead.</summary>
    public Sprite? Shown => _stateSprite ?? _sprite;

    protected override Texture? Texture => Shown?.Texture;

    bool IsWhole => !_tiled && _fill != ImageFill.Round && _fillAmount >= 1;

    /// <summary>Gives the place the sprite's own size.</summary>
    public void SetNativeSize()
    {
        if (_sprite is not null)
            Place.Size = _sprite.Region.Size;
    }

    public override string? FindFlaw() =>
        Shown is null && !Plain && Color.A * CanvasGroup.AlphaOf(Object) > 0 && Place.Size is { X: > 0, Y: > 0 }
            ? "has no picture, and doesn't say that it is plain"
            : null;

    protected internal override void Paint(Painter painter)
    {
        base.Paint(painter);
        if (Shown?.SolidPartOf(Place.Rect) is { } part && IsOpaque && IsWhole)
            painter.Cover(part, Place.ToWorld);
    }

    protected override void Build(MeshData mesh)
    {
        var texture = Shown?.Fractions ?? Whole;
        switch (_fill)
        {
            case ImageFill.None when _tiled && Shown is { } tile:
                TiledMesh.Build(mesh, Place.Rect, tile, Color);
                break;
            case ImageFill.None when Shown is { } sprite && sprite.Border != default:
                SlicedMesh.Build(mesh, Place.Rect, sprite, Color);
                break;
            case ImageFill.None:
                mesh.AddQuad(Place.Rect, texture, Color);
                break;
            case ImageFill.Round:
                RoundMesh.Build(mesh, Place.Rect, texture, Color, _fillAmount, _fillOrigin, _fillClockwise);
                break;
            default:
                AddPart(mesh, texture);
                break;
        }
    }

    /// <summary>Cuts rectangle and texture alike at the filling's edge.</summary>
    void AddPart(MeshData mesh, Rect texture)
    {
        if (_fillAmount > 0)
            mesh.AddQuad(PartOf(Place.Rect), PartOf(texture), Color);
    }

    Rect PartOf(Rect whole)
    {
        var rest = _fillOrigin == 0 ? 0 : 1 - _fillAmount;
        return _fill == ImageFill.Horizontal
            ? whole with
            {
                X = whole.X + whole.Width * rest,
                Width = whole.Width * _fillAmount,
            }
            : whole with
            {
                Y = whole.Y + whole.Height * rest,
                Height = whole.Height * _fillAmount,
            };
    }
}
