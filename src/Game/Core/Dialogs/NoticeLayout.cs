using System.Numerics;

namespace Lumo;

/// <summary>
/// Fills a plain dialog, whatever its size and its text: with friends above the text of a larger one, and with onlookers
/// where a small one has no buttons. A text that needs their room gets it.
/// </summary>
public sealed class NoticeLayout : Component
{
    /// <summary>How far text and friends move into the room of buttons that aren't there.</summary>
    const float TextDrop = 20;
    const float FriendsDrop = 70;

    /// <summary>How far the text moves up from the onlookers, and how high it may be beside them.</summary>
    const float RiseOverOnlookers = 30;
    const float MaxBesideOnlookers = 100;

    public Label Text { get; set; } = null!;
    public SceneObject[] Buttons { get; set; } = [];

    /// <summary>As high as the window is higher than the smallest, which has room for the text alone.</summary>
    public SceneObject Friends { get; set; } = null!;
    public SceneObject Onlookers { get; set; } = null!;

    protected override void OnStart()
    {
        // A text with breaks of its own is broken nowhere else.
        Text.Wrap = !Text.Text.Contains('\n');
        var room = new Vector2(0, Friends.Place.Rect.Height);
        if (Text.PreferredHeight > Text.Place.Rect.Height)
        {
            Friends.Hide();
            Text.Place.Size += room;
            Text.Place.AnchoredPosition += room / 2;
        }
        else if (!Array.Exists(Buttons, static button => button.Active))
        {
            UseRoomOfButtons(isSmall: room.Y <= 0);
        }
    }

    void UseRoomOfButtons(bool isSmall)
    {
        if (!isSmall)
        {
            Text.Place.AnchoredPosition -= new Vector2(0, TextDrop);
            Friends.Place.AnchoredPosition -= new Vector2(0, FriendsDrop);
        }
        else if (Text.PreferredHeight <= MaxBesideOnlookers)
        {
            Text.Place.AnchoredPosition += new Vector2(0, RiseOverOnlookers);
            Onlookers.Show();
        }
    }
}
