namespace Tamrin.Ralto.Tessel;

/// <summary>Loads what scripts name: a web address, or the path of something built in.</summary>
public static class ResourceAdapter
{
    public static BaseResourceRequest LoadAsync<T>(string source)
        where T : class =>
        source.StartsWith("http", StringComparison.Ordinal)
            ? new ResourceRequestFromWWW(source)
            : new ResourceRequestFromResources(typeof(T), source);
}
