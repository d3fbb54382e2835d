namespace Lumo;

/// <summary>Reads the records, maps and lists in a reply.</summary>
static class ReplyRecords
{
    /// <summary>A record of the map under a key, or none if there is no map.</summary>
    public static T? GetRecord<T>(this DBResult r, string key)
        where T : BaseData<T>, new() => r.GetNestResult(key) is { } map ? new T().SetData(map) : null;

    /// <summary>A record for each map of the list under a key, in order; an empty list if there is no list.</summary>
    public static List<T> GetRecords<T>(this DBResult r, string key)
        where T : BaseData<T>, new() => [.. r.GetRows(key).Select(static row => new T().SetData(row))];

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

    /// <summary>What a map that names a reward gives.</summary>
    /// <param name="prefix">What stands before each of the reward's keys.</param>
    public static Prize GetReward(this DBResult r, string prefix = "") =>
        new(
            r.GetValue($"{prefix}OBJECT_TYPE", 0),
            r.GetValue($"{prefix}OBJECT_ID", 0),
            r.GetValue($"{prefix}AMOUNT", 0)
        );

    /// <summary>The maps of the list under a key, in order; none if there is no list.</summary>
    public static IEnumerable<DBResult> GetRows(this DBResult r, string key)
    {
        if (r.GetListResult(key) is not { } rows)
            yield break;
        foreach (var row in rows.Keys)
            yield return rows.GetNestResult(row) ?? throw new FormatException($"{key} lists something that is no map");
    }
}
