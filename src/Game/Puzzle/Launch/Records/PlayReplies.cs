namespace Lumo;

/// <summary>The forms in which the replies about a play carry their values.</summary>
static class PlayReplies
{
    /// <summary>The map under a key; an empty one if there is none, so that all its keys give their defaults.</summary>
    public static DBResult GetMap(this DBResult r, string key) => r.GetNestResult(key) ?? new DBResult([]);

    /// <summary>The map under a key, without which the reply is of no use.</summary>
    public static DBResult NeedMap(this DBResult r, string key) =>
        r.GetNestResult(key) ?? throw new FormatException($"the reply lacks {key}");

    /// <summary>A ratio that travels in thousandths, or seconds that travel as milliseconds.</summary>
    public static float GetThousandths(this DBResult r, string key) => r.GetValue(key, 0) / 1000f;

    /// <summary>The numbers of a list, which may also come as texts.</summary>
    public static int[] GetNumbers(this DBResult r, string key) =>
        r.GetListResult(key) is { } list ? [.. list.Keys.Select(index => list.GetValue(index, 0))] : [];
}
