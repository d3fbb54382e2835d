namespace Plexon.Local;

partial class NetworkRequest
{
    public const int DEFAULT_TIMEOUT_SECONDS = NetworkConfiguration.DEFAULT_TIMEOUT_SECONDS;

    public NetworkRequest() => (Method, Timeout) = (Plexon.NetworkRequest.Method.GET, DEFAULT_TIMEOUT_SECONDS);

    public NetworkRequest AppendHeader(string? name, string? value)
    {
        Headers.SetItem(name, value);
        return this;
    }

    public void RemoveHeader(string? name) => Headers.Remove(name);

    public void ClearHeaders() => Headers.Clear();

    public string? GetHeader(string? name) => Headers.ContainsKey(name) ? Headers.GetItem(name) : null;

    public StringStringMap GetHeaders() => Headers.Copy();

    public bool HasCustomCacheKey() => CustomCacheKey is not null;

    public string? GetPreferedCacheKey() => CustomCacheKey ?? Url;

    public unsafe NetworkRequest SetBody(nint data, uint length)
    {
        Body = NetworkResponse.Pinned(new ReadOnlySpan<byte>((void*)data, (int)length));
        return this;
    }

    public nint GetBodyBuffer(nint length) => NetworkResponse.Lend(Body, length);

    public HttpRequestMessage AsMessage()
    {
        var message = new HttpRequestMessage(new HttpMethod($"{Method}"), Url);
        if (Body is not null)
            message.Content = new ByteArrayContent(Body);
        foreach (var (name, value) in Headers.Items)
            if (!message.Headers.TryAddWithoutValidation(name, value))
                message.Content?.Headers.TryAddWithoutValidation(name, value);
        return message;
    }
}
