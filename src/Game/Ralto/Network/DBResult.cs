using System.Collections;
using System.Globalization;

namespace Tamrin.Ralto.Network;

/// <summary>A map of a server reply, read with a default for every key. A list shows as a map keyed "0", "1", and so on.</summary>
public sealed class DBResult(Dictionary<string, object?> map) : IEnumerable<KeyValuePair<string, object?>>
{
    public int Count => map.Count;

    public bool IsEmpty => map.Count == 0;

    public IReadOnlyCollection<string> Keys => map.Keys;

    public IReadOnlyCollection<object?> Values => map.Values;

    public bool ContainsKey(string key) => map.ContainsKey(key);

    /// <summary>
    /// The value of a key, converted if need be: text to number, number to text, anything but 0 to true. A key that is
    /// absent or null gives the default, and so does a map or a list where something else is asked for.
    /// </summary>
    /// <exception cref="FormatException">The value is of a fitting kind but can't be read, such as "x" as a number.</exception>
    public T GetValue<T>(string key, T defaultValue)
    {
        var value = map.GetValueOrDefault(key);
        if (value is T same)
            return same;
        if (value is null)
            return defaultValue;
        if (value is not IConvertible || Type.GetTypeCode(typeof(T)) == TypeCode.Object)
        {
            Log.Warning($"<key={key},type={value.GetType().Name}> can't be read as {typeof(T).Name}");
            return defaultValue;
        }
        try
        {
            return (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            // The error's own message would show the value, which may be anybody's secret.
            throw new FormatException($"the value of {key} can't be read as {typeof(T).Name}");
        }
    }

    /// <summary>The value of a key as a member of an enumeration; the default if the number is absent or names none.</summary>
    public T GetEnumValue<T>(string key, T defaultValue)
        where T : struct, Enum
    {
        var value = (T)Enum.ToObject(typeof(T), GetValue(key, int.MinValue));
        return Enum.IsDefined(value) ? value : defaultValue;
    }

    /// <summary>The map or the list under a key, or none.</summary>
    public DBResult? GetNestResult(string key) =>
        map.GetValueOrDefault(key) is Dictionary<string, object?> nested ? new DBResult(nested) : GetListResult(key);

    /// <summary>The list under a key as a map keyed "0", "1", and so on, or none.</summary>
    public DBResult? GetListResult(string key)
    {
        if (GetValue<List<object?>?>(key, null) is not { } list)
            return null;
        var rows = new Dictionary<string, object?>(list.Count);
        foreach (var row in list)
            rows.Add(rows.Count.ToString(CultureInfo.InvariantCulture), row);
        return new DBResult(rows);
    }

    public IEnumerator<KeyValuePair<string, object?>> GetEnumerator() => map.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
