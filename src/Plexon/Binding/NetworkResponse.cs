namespace Plexon;

public unsafe partial class NetworkResponse
{
    public byte[]? getBody()
    {
        uint length;
        var body = CopyBody(GetBodyBuffer((nint)(&length)), length);
        GC.KeepAlive(this);
        return body;
    }

    /// <summary>Null without a body, and for a length that no array can have.</summary>
    internal static byte[]? CopyBody(nint data, uint length) =>
        (int)length < 1 ? null : new ReadOnlySpan<byte>((void*)data, (int)length).ToArray();
}
