/*
 * Gives a new player record a card with no cell cleared.
 */
namespace Server.Features;

public sealed partial class PlayerRecord
{
    public BingoCard Bingo { get; set; } = new();
}
