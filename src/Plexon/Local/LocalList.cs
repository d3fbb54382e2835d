using System.Collections;

namespace Plexon.Local;

/// <summary>A vector: it keeps copies of the records that are put into it.</summary>
abstract class LocalList<TSelf, T> : LocalRecord<TSelf>, IReadOnlyList<T>
    where TSelf : LocalList<TSelf, T>, new()
{
    readonly List<T> items = [];

    public int Count => items.Count;
    public T this[int index] => items[index];

    public int Capacity
    {
        get => items.Capacity;
        set => items.Capacity = value;
    }

    public uint GetSize() => (uint)items.Count;

    public uint GetCapacity() => (uint)items.Capacity;

    public void Reserve(uint n) => items.EnsureCapacity((int)n);

    public void Clear() => items.Clear();

    public void Add(T value) => items.Add(CopyOf(value));

    public T GetItem(int index) => items[index];

    public T CopyItem(int index) => CopyOf(items[index]);

    public void SetItem(int index, T value) => items[index] = CopyOf(value);

    public void AddRange(IEnumerable<T> values) => InsertRange(items.Count, values);

    public TSelf GetRange(int index, int count) => Of(items.GetRange(index, count));

    public void Insert(int index, T value) => items.Insert(index, CopyOf(value));

    public void InsertRange(int index, IEnumerable<T> values) => items.InsertRange(index, [.. values.Select(CopyOf)]);

    public void RemoveAt(int index) => items.RemoveAt(index);

    public void RemoveRange(int index, int count) => items.RemoveRange(index, count);

    public static TSelf Repeat(T value, int count) => Of(Enumerable.Repeat(value, count));

    public void Reverse() => items.Reverse();

    public void Reverse(int index, int count) => items.Reverse(index, count);

    public void SetRange(int index, TSelf values)
    {
        List<T> copies = [.. values.Select(CopyOf)];
        items.RemoveRange(index, copies.Count);
        items.InsertRange(index, copies);
    }

    public bool Contains(T value) => items.Contains(value);

    public int IndexOf(T value) => items.IndexOf(value);

    public int LastIndexOf(T value) => items.LastIndexOf(value);

    public bool Remove(T value) => items.Remove(value);

    public override bool Equals(TSelf other) => items.SequenceEqual(other.items);

    protected override void Assign(TSelf other)
    {
        Clear();
        AddRange(other);
    }

    public IEnumerator<T> GetEnumerator() => items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    static T CopyOf(T value) => value is ICopied record ? (T)record.Copied() : value;

    static TSelf Of(IEnumerable<T> values)
    {
        var list = new TSelf();
        list.AddRange(values);
        return list;
    }
}
