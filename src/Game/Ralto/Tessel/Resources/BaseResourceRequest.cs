namespace Tamrin.Ralto.Tessel;

/// <summary>One thing on its way to the stage.</summary>
/// <param name="type">What the thing is wanted as.</param>
public abstract class BaseResourceRequest(Type type)
{
    public Type Type { get; } = type;

    /// <summary>Whether the loading is over, good or bad.</summary>
    public abstract bool IsDone { get; }

    /// <summary>From 0 to 1.</summary>
    public abstract float Progress { get; }

    /// <summary>What was loaded. None if that failed, and the log then says why.</summary>
    public T? GetData<T>()
        where T : class
    {
        if (!IsDone)
            throw new ScriptResourceException("ロードリクエストが完了していないリソースは処理できません。");
        return (T?)Read(typeof(T));
    }

    /// <summary>Nobody waits for it any more.</summary>
    public virtual void Cancel() { }

    protected abstract object? Read(Type type);
}
