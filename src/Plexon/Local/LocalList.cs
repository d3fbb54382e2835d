using System.Collections;

namespace Plexon.Local;

/// <summary>A vector: it keeps copies of the records that are put into it.</summary>
abstract class LocalList<TSelf, T> : LocalRecord<TSelf>, IReadOnlyList<T>
    where TSelf : LocalList<TSelf, T>, new()
{
    readonly List<T> _items = [];

    public int Count => _items.Count;
    public T this[int index] => _items[index];

    public int Capacity
    {
        get => _items.Capacity;
        set => _items.Capacity = value;
    }

    public uint GetSize() => (uint)_items.Count;

    public uint GetCapacity() => (uint)_items.Capacity;

    public void Reserve(uint n) => _items.EnsureCapacity((int)n);

    public void Clear() => _items.Clear();

    public void Add(T value) => _items.Add(CopyOf(value));

    public T GetItem(int index) => _items[index];

    public T CopyItem(int index) => CopyOf(_items[index]);

    public void SetItem(int index, T value) => _items[index] = CopyOf(value);

    public void AddRange(IEnumerable<T> values) => InsertRange(_items.Count, values);

    public TSelf GetRange(int index, int count) => Of(_items.GetRange(index, count));

    public void Insert(int index, T value) => _items.Insert(index, CopyOf(value));

    public void InsertRange(int index, IEnumerable<T> values) => _items.InsertRange(index, [.. values.Select(CopyOf)]);

    public void RemoveAt(int index) => _items.RemoveAt(index);

    public void RemoveRange(int index, int count) => _items.RemoveRange(index, count);

    public static TSelf Repeat(T value, int count) => Of(Enumerable.Repeat(value, count));

    public void Reverse() => _items.Reverse();

    public void Reverse(int index, int count) => _items.Reverse(index, count);

    public void SetRange(int index, TSelf values)
    {
        List<T> copies = [.. values.Select(CopyOf)];
        _items.RemoveRange(index, copies.Count);
        _items.InsertRange(index, copies);
    }

    public bool Contains(T value) => _items.Contains(value);

    public int IndexOf(T value) => _items.IndexOf(value);

    public int LastIndexOf(T value) => _items.LastIndexOf(value);

    public bool Remove(T value) => _items.Remove(value);

    public override bool Equals(TSelf other) => _items.SequenceEqual(other._items);

    protected override void Assign(TSelf other)
    {
        Clear();
        AddRange(other);
    }

    public IEnumerator<T> GetEnumerator() => _items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    static T CopyOf(T value) => value is ICopied record ? (T)record.Copied() : value;

    static TSelf Of(IEnumerable<T> values)
    {
        var list = new TSelf();
        list.AddRange(values);
        return list;
    }
}
