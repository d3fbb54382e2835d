namespace Plexon;

/// <summary>
/// A proxy: what the game holds of an object that lives behind an entry table. Its members read and write that
/// object at every call and keep nothing themselves.
/// </summary>
public abstract class NativeObject : IDisposable
{
    // The proxy that this one is a view into, held so that it isn't finalized first.
    object? _keeper;
    int _ownsNativeObject;

    private protected NativeObject(nint handle, nint baseHandle, bool ownsNativeObject, object? keeper)
    {
        (Handle, BaseHandle, _keeper) = (handle, baseHandle, keeper);
        _ownsNativeObject = ownsNativeObject ? 1 : 0;
    }

    /// <summary>The native pointer; 0 after disposal.</summary>
    internal nint Handle { get; private set; }

    /// <summary>The native pointer, cast to the base class.</summary>
    internal nint BaseHandle { get; private set; }

    /// <summary>Deletes the native object if this proxy owns it, and only once.</summary>
    public void Dispose()
    {
        if (Handle != 0 && Interlocked.Exchange(ref _ownsNativeObject, 0) != 0)
            Delete();
        (Handle, BaseHandle, _keeper) = (0, 0, null);
        GC.SuppressFinalize(this);
    }

    protected abstract void Delete();

    /// <summary>Ends a constructor: an object that was made in spite of an error is not kept.</summary>
    private protected void Verify(EntryTable table)
    {
        if (!table.PendingException.Pending)
            return;
        Dispose();
        table.ThrowPending();
    }
}
