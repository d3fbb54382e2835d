namespace Lumo;

/// <summary>A reward's icon with its amount beside it, centred as a pair on their parent.</summary>
public sealed class RewardLine : Component
{
    public Image Icon { get; set; } = null!;

    /// <summary>Its text has to be centred, and must not wrap.</summary>
    public Label Amount { get; set; } = null!;

    /// <summary>Puts an icon and a text of any kind side by side, around x = 0. Each keeps its height.</summary>
    public static void Center(Image icon, Label text)
    {
        var iconWidth = icon.PreferredWidth * icon.Place.LocalScale.X;
        var textWidth = text.PreferredWidth * text.Place.LocalScale.X;
        icon.Place.LocalPosition = icon.Place.LocalPosition with { X = -textWidth / 2 };
        text.Place.LocalPosition = text.Place.LocalPosition with { X = iconWidth / 2 };
    }

    public void Show(int objectType, int objectID, int amount, ResourceManager.Size size = ResourceManager.Size.L) =>
        Show(ResourceManager.Inst.GetIcon(objectType, objectID, size), $" × {amount}");

    /// <summary>Without a sprite the text stands alone.</summary>
    public void Show(Sprite? icon, string amount)
    {
        Icon.Sprite = icon;
        Icon.Enabled = icon is not null;
        Icon.SetNativeSize();
        Amount.Text = amount;
        Center(Icon, Amount);
    }
}
