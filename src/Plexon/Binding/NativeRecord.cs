namespace Plexon;

/// <summary>The proxy of a value object, which the game may make, own and drop.</summary>
public abstract class NativeRecord : NativeObject
{
    private protected NativeRecord(nint handle, nint baseHandle, bool ownsNativeObject, object? keeper)
        : base(handle, baseHandle, ownsNativeObject, keeper)
    {
        if (!ownsNativeObject)
            GC.SuppressFinalize(this);
    }

    ~NativeRecord()
    {
        try
        {
            Dispose();
        }
        catch (Exception error)
        {
            // An exception in a finalizer would end the process.
            PlexonLog.Report(error);
        }
    }
}
