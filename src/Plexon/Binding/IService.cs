namespace Plexon;

/// <summary>What lets the service manager find a service by its class.</summary>
public interface IService<T>
    where T : Service
{
    static abstract ServiceType serviceType();
    static abstract T Over(nint handle);
}
