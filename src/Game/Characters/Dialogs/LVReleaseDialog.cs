namespace Lumo;

/// <summary>The question before coins are paid for a character's next level cap.</summary>
public sealed class LVReleaseDialog : BaseDialog
{
    public const string PATH = "Screens/Character/Dialogs/LVReleaseDialog";

    public Label TextLVCurrent { get; set; } = null!;
    public Label TextLVNext { get; set; } = null!;
    public Label TextCoin { get; set; } = null!;
    public CharacterPicture Picture { get; set; } = null!;

    public void SetData(int currentLV, int nextLV, int coin) =>
        (TextLVCurrent.Text, TextLVNext.Text, TextCoin.Text) = ($"{currentLV}", $"{nextLV}", $"{coin:N0}");
}
