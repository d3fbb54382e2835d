namespace Plexon;

public unsafe partial class NetworkResponse
{
    public byte[]? getBody()
    {
        uint length;
        return CopyBody(GetBodyBuffer((nint)(&length)), length);
    }

    internal static byte[]? CopyBody(nint data, uint length) =>
        length == 0 ? null : new ReadOnlySpan<byte>((void*)data, (int)length).ToArray();
}
