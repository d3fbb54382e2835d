/*
 * Fills the cell once from its offer through SetData, and redraws what a purchase can change
 * through Refresh. Being sold out isn't stored but looked up in the player's furniture at each
 * reading, so the look changes only when Refresh runs after that list has changed.
 */
using static Lumo.ResourceManager;

namespace Lumo;

/// <summary>The cell of one offer in the point exchange.</summary>
public sealed class ExchangeItem : Component
{
    const int CostSize = 26;
    const int SoldOutSize = 20;

    public PrizePicture Picture { get; set; } = null!;
    public CharacterPicture Portrait { get; set; } = null!;
    public Label TextCost { get; set; } = null!;

    /// <summary>Shows while the offer is selected.</summary>
    public SceneObject Cursor { get; set; } = null!;

    public ExchangeInfo Offer { get; private set; } = null!;

    /// <summary>A piece of furniture can be had only once.</summary>
    public bool IsSoldOut =>
        Offer.ObjectType == ObjectType.Furniture && Common.Inst.Data.GetUserFurnitureData(Offer.ObjectID) is not null;

    public void SetData(ExchangeInfo offer, Action onClick)
    {
        Offer = offer;
        Object.Name = $"Offer{offer.ID}";
        // Adds a handler without removing an earlier one, so a cell takes its offer once; a second
        // call would leave both handlers on the button.
        Object.Need<Button>().Clicked.Add(onClick);
        if (offer.ObjectType == ObjectType.Character)
            Portrait.Show(offer.ObjectID);
        else
        {
            Picture.Object.Show();
            Picture.Show(offer.ObjectType, offer.ObjectID);
        }
        Refresh();
    }

    public void Refresh()
    {
        TextCost.Text = IsSoldOut ? "SOLD OUT" : $"{Offer.Point}pt";
        TextCost.FontSize = IsSoldOut ? SoldOutSize : CostSize;
        Picture.Object.Need<Image>().Color = IsSoldOut ? Color.Grey : Color.White;
    }
}
