using System.Runtime.CompilerServices;

namespace Plexon.Local;

unsafe partial class NetworkResponse
{
    public NetworkResponse AddHeader(string? name, string? value)
    {
        Headers.SetItem(name, value);
        return this;
    }

    public string? GetHeader(string? name) => Headers.ContainsKey(name) ? Headers.GetItem(name) : null;

    public StringStringMap GetHeaders() => Headers.Copy();

    public nint GetBodyBuffer(nint length) => Lend(Body, length);

    /// <summary>Bytes that stay where they are, so that callers can read them in their place.</summary>
    public static byte[] Pinned(ReadOnlySpan<byte> data)
    {
        var body = GC.AllocateUninitializedArray<byte>(data.Length, pinned: true);
        data.CopyTo(body);
        return body;
    }

    public static nint Lend(byte[]? body, nint length)
    {
        *(uint*)length = (uint)(body?.Length ?? 0);
        return body is { Length: > 0 } ? (nint)Unsafe.AsPointer(ref body[0]) : 0;
    }
}
