namespace Lumo;

/// <summary>The question before points are spent on a character.</summary>
public sealed class GachaExchangeCharacterDialog : ExchangeQuestion
{
    public const string PATH = "Screens/Gacha/Dialogs/GachaExchangeCharacterDialog";

    public CharacterSheet Sheet { get; set; } = null!;

    protected override void ShowOffer(ExchangeInfo info)
    {
        if (info is ExchangCharacterInfo { CharacterData: { } character })
            Sheet.Show(character);
    }
}
