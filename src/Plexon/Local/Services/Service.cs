namespace Plexon.Local;

/// <summary>One of the platform's services.</summary>
abstract class Service(ServiceType type) : LocalObject
{
    public ServiceType Type() => type;

    /// <summary>Does nothing: the local services log only failures, at every level.</summary>
    public void SetDebugLevel(DebugLevel level) { }
}
