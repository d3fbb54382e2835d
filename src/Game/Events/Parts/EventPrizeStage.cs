using System.Numerics;

namespace Lumo;

/// <summary>
/// A prize in an event's news, with its amount. A character is the greatest prize: it also stands there itself, large, and
/// the window makes room for it.
/// </summary>
public sealed class EventPrizeStage : Component
{
    /// <summary>How much higher the window becomes, in points, and how much smaller the icon.</summary>
    const float GuestRoom = 230;
    const float IconShare = 0.6f;

    public RewardLine Line { get; set; } = null!;
    public CharacterPicture Guest { get; set; } = null!;

    /// <summary>The window, and the stage on it.</summary>
    public SceneObject[] Frames { get; set; } = [];

    /// <param name="format">How the amount is written, as for a <see cref="RewardLine"/>.</param>
    public void Show(int objectType, int objectID, int amount, string format = "N0")
    {
        if (objectType == ResourceManager.ObjectType.Character)
        {
            Guest.Object.Show();
            Guest.Show(objectID);
            Line.Icon.Place.LocalScale *= IconShare;
            foreach (var frame in Frames)
                frame.Place.Size += new Vector2(0, GuestRoom);
        }
        Line.Show(objectType, objectID, amount, format);
    }
}
