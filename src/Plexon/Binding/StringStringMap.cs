using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Plexon;

/// <summary>The proxy of a native map from text to text.</summary>
public partial class StringStringMap : IDictionary<string, string?>
{
    public int Count => (int)GetSize();
    public bool empty => IsEmpty();
    public bool IsReadOnly => false;

    public string? this[string key]
    {
        get => GetItem(key);
        set => SetItem(key, value);
    }

    /// <summary>A snapshot of the keys.</summary>
    public ICollection<string> Keys
    {
        get
        {
            var keys = new List<string>();
            var count = Count;
            if (count == 0)
                return keys;
            var iterator = BeginKeys();
            for (var i = 0; i < count; i++)
                keys.Add(NextKey(iterator)!);
            EndKeys(iterator);
            return keys;
        }
    }

    public ICollection<string?> Values => [.. this.Select(pair => pair.Value)];

    public bool TryGetValue(string key, [MaybeNullWhen(false)] out string? value)
    {
        var isThere = ContainsKey(key);
        value = isThere ? GetItem(key) : null;
        return isThere;
    }

    public void Add(KeyValuePair<string, string?> item) => Add(item.Key, item.Value);

    public bool Contains(KeyValuePair<string, string?> item) => GetItem(item.Key) == item.Value;

    public bool Remove(KeyValuePair<string, string?> item) => Contains(item) && Remove(item.Key);

    public void CopyTo(KeyValuePair<string, string?>[] array) => CopyTo(array, 0);

    public void CopyTo(KeyValuePair<string, string?>[] array, int arrayIndex)
    {
        ArgumentNullException.ThrowIfNull(array);
        if (arrayIndex < 0)
            throw new ArgumentOutOfRangeException(nameof(arrayIndex), "Value is less than zero");
        if (arrayIndex + (long)Count > array.Length)
            throw new ArgumentException("Number of elements to copy is too large.");
        foreach (var key in Keys)
            array[arrayIndex++] = new(key, GetItem(key));
    }

    public IEnumerator<KeyValuePair<string, string?>> GetEnumerator()
    {
        var keys = (List<string>)Keys;
        return new NativeEnumerator<KeyValuePair<string, string?>>(() => Count, i => new(keys[i], GetItem(keys[i])));
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
