namespace Plexon;

/// <summary>A native vector of plain values, which can be searched and used as any list.</summary>
public abstract class NativeValueList<T> : NativeList<T>, IList<T>
{
    private protected NativeValueList(nint handle, nint baseHandle, bool ownsNativeObject, object? keeper)
        : base(handle, baseHandle, ownsNativeObject, keeper) { }

    public abstract bool Contains(T value);
    public abstract int IndexOf(T value);
    public abstract bool Remove(T value);
}
