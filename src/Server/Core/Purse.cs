using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>A balance of one currency. Paid coins and coins that were given are counted apart.</summary>
public sealed class Purse
{
    public const int Max = 999_999_999;

    [JsonPropertyName("p")]
    public int Paid { get; set; }

    [JsonPropertyName("f")]
    public int Free { get; set; }

    [JsonIgnore]
    public int Total => Paid + Free;

    public void AddPaid(int amount) => Paid = Grow(Paid, amount);

    public void Give(int amount) => Free = Grow(Free, amount);

    /// <summary>Takes given coins first, then paid ones. False, and nothing taken, if there are too few.</summary>
    public bool TrySpend(int amount)
    {
        if (amount < 0 || amount > Total)
            return false;
        var given = Math.Min(amount, Free);
        Free -= given;
        Paid -= amount - given;
        return true;
    }

    int Grow(int part, int amount) => part + Math.Clamp(amount, 0, Max - Total);
}
