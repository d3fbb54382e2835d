namespace Plexon;

public partial class ServiceManager
{
    /// <summary>The SDK's service of that class, or null if it has none.</summary>
    public T? getService<T>()
        where T : Service, IService<T> => getService<T>(T.serviceType());

    public T? getService<T>(ServiceType type)
        where T : Service, IService<T> => getService(type) is { } service ? T.Over(Service.getCPtr(service)) : null;
}
