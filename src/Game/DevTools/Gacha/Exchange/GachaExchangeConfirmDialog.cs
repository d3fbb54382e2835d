namespace Lumo;

/// <summary>The question before points are spent on an item or a piece of furniture.</summary>
public sealed class GachaExchangeConfirmDialog : ExchangeQuestion
{
    public const string PATH = "Screens/Gacha/Dialogs/GachaExchangeConfirmDialog";

    public PrizePicture Picture { get; set; } = null!;
    public Label TextInfo { get; set; } = null!;

    protected override void ShowOffer(ExchangeInfo info)
    {
        TextInfo.Text = info.Detail;
        Picture.Show(info.ObjectType, info.ObjectID);
    }
}
