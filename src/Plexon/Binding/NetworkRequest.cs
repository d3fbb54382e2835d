namespace Plexon;

public unsafe partial class NetworkRequest
{
    public byte[]? getBody()
    {
        uint length;
        var body = NetworkResponse.CopyBody(GetBodyBuffer((nint)(&length)), length);
        GC.KeepAlive(this);
        return body;
    }

    public NetworkRequest setBody(byte[]? data)
    {
        if (data is null)
            return this;
        fixed (byte* first = data)
            return SetBody((nint)first, (uint)data.Length);
    }
}
