namespace Plexon;

public unsafe partial class NetworkRequest
{
    public byte[]? getBody()
    {
        uint length;
        return NetworkResponse.CopyBody(GetBodyBuffer((nint)(&length)), length);
    }

    public NetworkRequest setBody(byte[]? data)
    {
        if (data is null)
            return this;
        fixed (byte* first = data)
            return SetBody((nint)first, (uint)data.Length);
    }
}
