namespace Plexon.Local;

sealed class StringStringMap : LocalRecord<StringStringMap>
{
    readonly Dictionary<string, string?> _items = [];
    readonly Dictionary<nint, Queue<string>> _walks = [];
    nint _lastWalk;

    public IReadOnlyDictionary<string, string?> Items => _items;

    public uint GetSize() => (uint)_items.Count;

    public bool IsEmpty() => _items.Count == 0;

    public void Clear() => _items.Clear();

    public string? GetItem(string? key) => _items[Known(key)];

    public void SetItem(string? key, string? value) => _items[Known(key)] = value;

    public bool ContainsKey(string? key) => _items.ContainsKey(Known(key));

    public void Add(string? key, string? val) => _items.Add(Known(key), val);

    public bool Remove(string? key) => _items.Remove(Known(key));

    public nint BeginKeys()
    {
        _walks.Add(++_lastWalk, new Queue<string>(_items.Keys));
        return _lastWalk;
    }

    public string? NextKey(nint iterator) => _walks[iterator].Dequeue();

    public void EndKeys(nint iterator) => _walks.Remove(iterator);

    public override bool Equals(StringStringMap other) =>
        _items.Count == other._items.Count
        && _items.All(item => other._items.TryGetValue(item.Key, out var value) && value == item.Value);

    public override string ToString() => string.Join(' ', _items.Select(item => $"{item.Key}={item.Value}"));

    protected override StringStringMap New() => new();

    protected override void Assign(StringStringMap other)
    {
        _items.Clear();
        foreach (var (key, value) in other._items)
            _items.Add(key, value);
    }

    static string Known(string? key) => key ?? throw new ArgumentNullException(nameof(key), "A key is wanted.");
}
