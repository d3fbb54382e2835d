using System.Collections;

namespace Plexon;

/// <summary>Walks a native collection; it notices a change only by the number of elements.</summary>
sealed class NativeEnumerator<T>(Func<int> count, Func<int, T> item) : IEnumerator<T>
{
    readonly int _currentSize = count();
    int _currentIndex = -1;
    bool _hasCurrent;
    T _currentObject = default!;

    public T Current =>
        _currentIndex == -1 ? throw new InvalidOperationException("Enumeration not started.")
        : !_hasCurrent ? throw new InvalidOperationException("Collection modified.")
        : _currentObject;

    object? IEnumerator.Current => Current;

    public bool MoveNext()
    {
        var size = count();
        _hasCurrent = _currentIndex + 1 < size && size == _currentSize;
        _currentObject = _hasCurrent ? item(++_currentIndex) : default!;
        return _hasCurrent;
    }

    public void Reset()
    {
        Dispose();
        if (count() != _currentSize)
            throw new InvalidOperationException("Collection modified.");
    }

    public void Dispose() => (_currentIndex, _hasCurrent, _currentObject) = (-1, false, default!);
}
