namespace Plexon.Local;

/// <summary>A value object: copied wherever it is handed on, and compared by what it holds.</summary>
abstract class LocalRecord<TSelf> : LocalObject, ICopied
    where TSelf : LocalRecord<TSelf>, new()
{
    static readonly TSelf None = new();

    public static TSelf Null() => None;

    public bool IsNull() => this == None;

    public TSelf Copy()
    {
        var copy = New();
        copy.Assign((TSelf)this);
        return copy;
    }

    object ICopied.Copied() => Copy();

    public TSelf CopyData(TSelf rhs)
    {
        if (rhs != this)
            Assign(rhs);
        return (TSelf)this;
    }

    public abstract bool Equals(TSelf other);

    public bool OpNotEqual(TSelf rhs) => !Equals(rhs);

    /// <summary>An empty record of the same class.</summary>
    protected abstract TSelf New();

    protected abstract void Assign(TSelf other);
}
