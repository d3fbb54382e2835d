using System.Numerics;

namespace Lumo;

/// <summary>A figure in candy digits, as large as its object's width allows. It fades with its dialog.</summary>
public sealed class BigNumber : Component
{
    /// <summary>The room that a letter takes at the digits' own size, in points.</summary>
    const float DigitWidth = 44;
    const float CommaWidth = 20;

    /// <summary>Sprites are measured in units of the world, a canvas in points.</summary>
    const float PointsPerUnit = 100;

    public SpriteFontController Digits { get; set; } = null!;

    /// <summary>How much the digits are enlarged where there is room.</summary>
    public float Largest { get; set; } = 1.2f;

    public long Value
    {
        get;
        set
        {
            field = value;
            Digits.Text = $"{value:N0}";
            var width = Digits.Text.Sum(static letter => letter == ',' ? CommaWidth : DigitWidth);
            var scale = Math.Min(Largest, Place.Rect.Width / width);
            Digits.Object.Parent!.Place.LocalScale = new Vector3(scale * PointsPerUnit);
        }
    }

    protected override void OnLateUpdate() => Digits.Color = Color.White with { A = CanvasGroup.AlphaOf(Object) };
}
