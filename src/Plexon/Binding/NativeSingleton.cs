namespace Plexon;

/// <summary>The proxy of an object that the SDK makes once and keeps.</summary>
public abstract class NativeSingleton : NativeObject
{
    private protected NativeSingleton(nint handle, nint baseHandle, bool ownsNativeObject, object? keeper)
        : base(handle, baseHandle, ownsNativeObject, keeper) { }

    protected override void Delete() =>
        throw new MethodAccessException("The native object's destructor is not public.");
}
