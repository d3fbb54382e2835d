namespace Lumo;

/// <summary>A bar from 0 to 1, which either fills up or slides in from the left.</summary>
public sealed class ImageBarController : Component
{
    RangeFloatValue _value = new(0, 1, 0);
    float _width;

    public Image ImageFill { get; set; } = null!;

    /// <summary>Slides the bar instead of cutting it off.</summary>
    public bool useSpriteMove { get; set; }

    public float Value
    {
        get => _value.Value;
        set => _value.Update(value);
    }

    protected override void OnStart()
    {
        ImageFill.Fill = useSpriteMove ? Engine.ImageFill.None : Engine.ImageFill.Horizontal;
        ImageFill.FillOrigin = 0;
        _width = ImageFill.Place.Rect.Width;
        Show();
    }

    /// <summary>After the routines, so that a frame never shows the value before the one they have set.</summary>
    protected override void OnLateUpdate()
    {
        if (_value.CheckUpdated())
            Show();
    }

    void Show()
    {
        if (useSpriteMove)
            ImageFill.Place.AnchoredPosition = ImageFill.Place.AnchoredPosition with { X = _width * (Value - 1) };
        else
            ImageFill.FillAmount = Value;
    }
}
