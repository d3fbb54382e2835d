using System.Collections;

namespace Plexon;

/// <summary>The proxy of a native vector. An element taken from it is a view into the vector, not a copy.</summary>
public abstract class NativeList<T> : NativeRecord, IEnumerable<T>
{
    private protected NativeList(nint handle, nint baseHandle, bool ownsNativeObject, object? keeper)
        : base(handle, baseHandle, ownsNativeObject, keeper) { }

    public int Count => (int)GetSize();
    public bool IsFixedSize => false;
    public bool IsReadOnly => false;
    public bool IsSynchronized => false;

    public int Capacity
    {
        get => (int)GetCapacity();
        set
        {
            if (value < Count)
                throw new ArgumentOutOfRangeException(nameof(Capacity));
            Reserve((uint)value);
        }
    }

    public T this[int index]
    {
        get => GetItem(index);
        set => SetItem(index, value);
    }

    public abstract void Add(T value);
    public abstract void Clear();
    public abstract void Insert(int index, T value);
    public abstract void RemoveAt(int index);

    public void CopyTo(T[] array) => CopyTo(0, array, 0, Count);

    public void CopyTo(T[] array, int arrayIndex) => CopyTo(0, array, arrayIndex, Count);

    /// <summary>Writes copies, which stay when the list goes.</summary>
    public void CopyTo(int index, T[] array, int arrayIndex, int count)
    {
        ArgumentNullException.ThrowIfNull(array);
        CheckNotNegative(index, nameof(index));
        CheckNotNegative(arrayIndex, nameof(arrayIndex));
        CheckNotNegative(count, nameof(count));
        if (index + (long)count > Count || arrayIndex + (long)count > array.Length)
            throw new ArgumentException("Number of elements to copy is too large.");
        for (var i = 0; i < count; i++)
            array[arrayIndex + i] = CopyItem(index + i);
    }

    public IEnumerator<T> GetEnumerator() => new NativeEnumerator<T>(() => Count, GetItem);

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected abstract uint GetSize();
    protected abstract uint GetCapacity();
    protected abstract void Reserve(uint n);
    protected abstract T GetItem(int index);
    protected abstract T CopyItem(int index);
    protected abstract void SetItem(int index, T value);

    private protected void AddAll(IEnumerable<T> c)
    {
        ArgumentNullException.ThrowIfNull(c);
        foreach (var item in c)
            Add(item);
    }

    static void CheckNotNegative(int value, string name)
    {
        if (value < 0)
            throw new ArgumentOutOfRangeException(name, "Value is less than zero");
    }
}
