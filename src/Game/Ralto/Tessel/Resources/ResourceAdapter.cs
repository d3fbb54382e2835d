namespace Tamrin.Ralto.Tessel;

/// <summary>Loads what scripts name: a web address, or the path of something built in.</summary>
public static partial class ResourceAdapter
{
    static Method _defaultMethod = Method.RESOURCES;

    /// <summary>Chooses where everything comes from that has no web address.</summary>
    public static void SetDefaultMethod(Method method) => _defaultMethod = method;

    public static BaseResourceRequest LoadAsync<T>(string source, Method method = Method.DEFAULT)
        where T : class
    {
        if (method == Method.DEFAULT)
            method = source.StartsWith("http", StringComparison.Ordinal) ? Method.WWW : _defaultMethod;
        return method switch
        {
            Method.WWW => new ResourceRequestFromWWW(typeof(T), source),
            Method.RESOURCES => new ResourceRequestFromResources(typeof(T), source),
            _ => throw new NotImplementedException("指定されたメソッドは実装されていません。：" + method),
        };
    }
}
