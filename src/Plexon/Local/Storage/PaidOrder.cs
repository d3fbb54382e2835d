namespace Plexon.Local;

/// <summary>An order that the player has paid for.</summary>
sealed record PaidOrder(string UserKey, string OrderId, string ProductId)
{
    /// <summary>Where to report it, from the game server's root on.</summary>
    public required string Report { get; init; }

    /// <summary>
    /// The part of a completion address that is stored: without the root, whose port may change, and without the secret
    /// "b".
    /// </summary>
    public static string ReportAddress(string serviceUrl)
    {
        var address = new Uri(serviceUrl);
        var query = address.Query.TrimStart('?').Split('&').Where(part => !part.StartsWith("b="));
        return $"{address.AbsolutePath.TrimStart('/')}?{string.Join('&', query)}";
    }
}
