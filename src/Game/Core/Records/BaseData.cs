namespace Lumo;

/// <summary>A record filled from a map of a server reply.</summary>
public abstract class BaseData<T>
    where T : BaseData<T>
{
    /// <summary>Takes over what the map holds, with defaults for what it lacks, and returns the record.</summary>
    public abstract T SetData(DBResult r);
}
