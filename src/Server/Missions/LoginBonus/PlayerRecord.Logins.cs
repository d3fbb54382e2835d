/*
 * Gives a new player record login progress with no day counted.
 */
namespace Server.Features;

public sealed partial class PlayerRecord
{
    public LoginDays Logins { get; set; } = new();
}
