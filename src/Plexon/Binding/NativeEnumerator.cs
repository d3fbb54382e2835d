using System.Collections;

namespace Plexon;

/// <summary>Walks a native collection; it notices a change only by the number of elements.</summary>
sealed class NativeEnumerator<T>(Func<int> count, Func<int, T> item) : IEnumerator<T>
{
    readonly int currentSize = count();
    int currentIndex = -1;
    bool hasCurrent;
    T currentObject = default!;

    public T Current =>
        currentIndex == -1 ? throw new InvalidOperationException("Enumeration not started.")
        : !hasCurrent ? throw new InvalidOperationException("Collection modified.")
        : currentObject;

    object? IEnumerator.Current => Current;

    public bool MoveNext()
    {
        var size = count();
        hasCurrent = currentIndex + 1 < size && size == currentSize;
        currentObject = hasCurrent ? item(++currentIndex) : default!;
        return hasCurrent;
    }

    public void Reset()
    {
        Dispose();
        if (count() != currentSize)
            throw new InvalidOperationException("Collection modified.");
    }

    public void Dispose() => (currentIndex, hasCurrent, currentObject) = (-1, false, default!);
}
