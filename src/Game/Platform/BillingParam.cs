using System.Text.Json;

namespace Lumo;

/// <summary>What is bought; it goes along with the purchase as JSON.</summary>
/// <param name="OrderID">The number that the game server has given the order.</param>
sealed record BillingParam(string ItemID, string ProductID, string OrderID, int Price)
{
    static readonly JsonSerializerOptions JsonOptions = new() { PropertyNamingPolicy = JsonNamingPolicy.CamelCase };

    public string ToJson() => JsonSerializer.Serialize(this, JsonOptions);
}
