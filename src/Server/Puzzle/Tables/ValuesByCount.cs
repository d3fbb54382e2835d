namespace Server.Features;

/// <summary>Values by a count. Each holds from its count up to the next one that is named.</summary>
public sealed class ValuesByCount : SortedDictionary<int, int>
{
    /// <summary>The value that holds for a count; 0 below the first that is named.</summary>
    public int At(int count) => this.LastOrDefault(row => row.Key <= count).Value;

    /// <summary>The value of every count from the first that is named, since the client looks up exact counts.</summary>
    public IEnumerable<KeyValuePair<int, int>> EveryCount()
    {
        int? value = null;
        for (var count = 1; count <= PlayReport.BoardCells; count++)
        {
            value = TryGetValue(count, out var next) ? next : value;
            if (value is { } holding)
                yield return new(count, holding);
        }
    }
}
