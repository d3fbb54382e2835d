using System.Runtime.CompilerServices;

namespace Plexon.Local;

partial class NetworkResponse
{
    public static async Task<NetworkResponse> Read(HttpResponseMessage answer, CancellationToken stop)
    {
        var response = new NetworkResponse
        {
            Status = (int)answer.StatusCode,
            Succeed = answer.IsSuccessStatusCode,
            ErrorMessage = answer.IsSuccessStatusCode ? null : answer.ReasonPhrase,
            Body = Pinned(await answer.Content.ReadAsByteArrayAsync(stop)),
            ConnectionType =
                answer.Version.Major == 2
                    ? Plexon.NetworkResponse.ConnectionType.HTTP2
                    : Plexon.NetworkResponse.ConnectionType.HTTP1,
        };
        foreach (var (name, values) in answer.Headers.Concat(answer.Content.Headers))
            response.Headers.SetItem(name, string.Join(", ", values));
        return response;
    }

    public NetworkResponse AddHeader(string? name, string? value)
    {
        Headers.SetItem(name, value);
        return this;
    }

    public string? GetHeader(string? name) => Headers.ContainsKey(name) ? Headers.GetItem(name) : null;

    public StringStringMap GetHeaders() => Headers.Copy();

    public nint GetBodyBuffer(nint length) => Lend(Body, length);

    /// <summary>A pinned copy of the bytes, which callers may read through a pointer.</summary>
    public static byte[] Pinned(ReadOnlySpan<byte> data)
    {
        var body = GC.AllocateUninitializedArray<byte>(data.Length, pinned: true);
        data.CopyTo(body);
        return body;
    }

    public static unsafe nint Lend(byte[]? body, nint length)
    {
        *(uint*)length = (uint)(body?.Length ?? 0);
        return body is { Length: > 0 } ? (nint)Unsafe.AsPointer(ref body[0]) : 0;
    }
}
