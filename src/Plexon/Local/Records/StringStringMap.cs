namespace Plexon.Local;

sealed class StringStringMap : LocalRecord<StringStringMap>
{
    readonly Dictionary<string, string?> items = [];
    readonly Dictionary<nint, Queue<string>> walks = [];
    nint lastWalk;

    public IReadOnlyDictionary<string, string?> Items => items;

    public uint GetSize() => (uint)items.Count;

    public bool IsEmpty() => items.Count == 0;

    public void Clear() => items.Clear();

    public string? GetItem(string? key) => items[Known(key)];

    public void SetItem(string? key, string? value) => items[Known(key)] = value;

    public bool ContainsKey(string? key) => items.ContainsKey(Known(key));

    public void Add(string? key, string? val) => items.Add(Known(key), val);

    public bool Remove(string? key) => items.Remove(Known(key));

    public nint BeginKeys()
    {
        walks.Add(++lastWalk, new Queue<string>(items.Keys));
        return lastWalk;
    }

    public string? NextKey(nint iterator) => walks[iterator].Dequeue();

    public void EndKeys(nint iterator) => walks.Remove(iterator);

    public override bool Equals(StringStringMap other) =>
        items.Count == other.items.Count
        && items.All(item => other.items.TryGetValue(item.Key, out var value) && value == item.Value);

    public override string ToString() => string.Join(' ', items.Select(item => $"{item.Key}={item.Value}"));

    protected override StringStringMap New() => new();

    protected override void Assign(StringStringMap other)
    {
        items.Clear();
        foreach (var (key, value) in other.items)
            items.Add(key, value);
    }

    static string Known(string? key) => key ?? throw new ArgumentNullException(nameof(key), "A key is wanted.");
}
