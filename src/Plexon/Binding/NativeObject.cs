namespace Plexon;

/// <summary>
/// A proxy: what the game holds of an object that lives behind an entry table. Its members read and write that
/// object at every call and keep nothing themselves.
/// </summary>
public abstract class NativeObject : IDisposable
{
    readonly Lock _release = new();

    // The proxy that this one is a view into, held so that it isn't finalized first.
    object? _keeper;
    bool _ownsNativeObject;

    private protected NativeObject(nint handle, nint baseHandle, bool ownsNativeObject, object? keeper)
    {
        (Handle, BaseHandle, _keeper) = (handle, baseHandle, keeper);
        _ownsNativeObject = ownsNativeObject;
    }

    /// <summary>The native pointer; 0 after disposal.</summary>
    internal nint Handle { get; private set; }

    /// <summary>The native pointer, cast to the base class.</summary>
    internal nint BaseHandle { get; private set; }

    /// <summary>Deletes the native object if this proxy owns it, and only once, on whatever threads this is called.</summary>
    public void Dispose()
    {
        lock (_release)
        {
            var isToDelete = _ownsNativeObject && Handle != 0;
            _ownsNativeObject = false;
            if (isToDelete)
                Delete();
            (Handle, BaseHandle, _keeper) = (0, 0, null);
        }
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
