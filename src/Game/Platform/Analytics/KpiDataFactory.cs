namespace Lumo;

/// <summary>Makes empty analytics records.</summary>
public sealed class KpiDataFactory
{
    /// <exception cref="ArgumentException">The class is the record of another event.</exception>
    public T CreateData<T>(KpiEventName name)
        where T : KpiDataBase, new()
    {
        var data = new T();
        return data.EventName == name
            ? data
            : throw new ArgumentException($"{typeof(T).Name} is no record of {name}.", nameof(name));
    }
}
