using System.Numerics;

namespace Lumo;

/// <summary>A picture above a text, which gives its room to one that is too long.</summary>
public sealed class SparePicture : Component
{
    public Label Text { get; set; } = null!;

    protected override void OnStart()
    {
        if (Text.PreferredHeight <= Text.Place.Rect.Height)
            return;
        var room = new Vector2(0, Place.Rect.Height);
        Text.Place.Size += room;
        Text.Place.AnchoredPosition += room / 2;
        Object.Hide();
    }
}
