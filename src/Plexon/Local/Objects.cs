namespace Plexon.Local;

/// <summary>
/// The objects that callers hold, by address. Addresses are numbers that are never used twice, so one that is no
/// longer good leads to an error and not to another object.
/// </summary>
static class Objects
{
    static readonly Lock Gate = new();
    static readonly Dictionary<nint, LocalObject> All = [];
    static nint _last;

    public static int Count
    {
        get
        {
            lock (Gate)
                return All.Count;
        }
    }

    /// <summary>Gives an object to the caller, who has to delete it.</summary>
    public static nint Own(LocalObject? item)
    {
        if (item is null)
            return 0;
        lock (Gate)
        {
            if (item.Address == 0)
                All.Add(item.Address = _last += 16, item);
            return item.Address;
        }
    }

    /// <summary>
    /// Gives the caller a view into an object, valid as long as its holder lives; without a holder, for ever.
    /// </summary>
    public static nint Lend(LocalObject? item, LocalObject? holder)
    {
        if (item is null)
            return 0;
        lock (Gate)
        {
            if (item.Address == 0 && holder is not null)
                (holder.Lent ??= []).Add(item);
            return Own(item);
        }
    }

    public static void Delete(nint address)
    {
        lock (Gate)
            if (All.TryGetValue(address, out var item))
                Forget(item);
    }

    static void Forget(LocalObject item)
    {
        All.Remove(item.Address);
        item.Address = 0;
        foreach (var part in item.Lent ?? [])
            Forget(part);
        item.Lent = null;
    }

    public static T Get<T>(nint address, string? parameter = null)
        where T : LocalObject =>
        Find<T>(address)
        ?? throw (
            parameter is null
                ? new NullReferenceException($"There is no {typeof(T).Name} to work on.")
                : new ArgumentNullException(parameter, $"No {typeof(T).Name} was given.")
        );

    public static T? Find<T>(nint address)
        where T : LocalObject
    {
        lock (Gate)
            return address == 0 ? null
                : All.TryGetValue(address, out var item) ? (T)item
                : throw new ObjectDisposedException(typeof(T).Name);
    }
}
