namespace Plexon.Local;

/// <summary>One of the platform's services.</summary>
abstract class Service(ServiceType type) : LocalObject
{
    public ServiceType Type() => type;

    /// <summary>The local services have nothing to say but what goes wrong, and that they always say.</summary>
    public void SetDebugLevel(DebugLevel level) { }
}
