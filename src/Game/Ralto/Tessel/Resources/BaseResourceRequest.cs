namespace Tamrin.Ralto.Tessel;

/// <summary>One thing on its way to the stage.</summary>
public abstract class BaseResourceRequest
{
    /// <summary>Whether the loading is over, good or bad.</summary>
    public abstract bool IsDone { get; }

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
