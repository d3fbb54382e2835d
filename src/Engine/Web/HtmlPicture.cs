using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Keeps a page's picture in proportion, and no wider than the page.</summary>
sealed class HtmlPicture : Arranger
{
    /// <summary>As the page says it: pixels or a share of the page's width. None is the picture's own.</summary>
    public string? Width { get; set; }

    /// <summary>The name of what a tap calls.</summary>
    public string? Link { get; set; }

    protected internal override bool FollowsParentSize => true;

    protected internal override void Arrange()
    {
        if (Object.Get<Image>() is not { PreferredWidth: > 0 } image || Object.Parent is not { } frame)
            return;
        var room = frame.Place.Size.X;
        var width = MathF.Min(room, WantedWidth(room) ?? image.PreferredWidth);
        var size = new Vector2(width, width / image.PreferredWidth * image.PreferredHeight);
        if (Place.Size != size)
            Place.Size = size;
        image.Enabled = true;
    }

    float? WantedWidth(float room)
    {
        var number = Width?.TrimEnd('%', 'p', 'x');
        if (!float.TryParse(number, CultureInfo.InvariantCulture, out var width) || width <= 0)
            return null;
        return Width!.EndsWith('%') ? room * width / 100 : width;
    }
}
