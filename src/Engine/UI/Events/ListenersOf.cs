namespace Engine;

/// <summary>Like <see cref="Listeners"/>, with one argument.</summary>
public sealed class Listeners<T>
{
    Action<T>? _actions;

    public void Add(Action<T> action) => _actions += action;

    public void Remove(Action<T> action) => _actions -= action;

    public void Clear() => _actions = null;

    public void Call(T value)
    {
        foreach (var action in Delegate.EnumerateInvocationList(_actions))
        {
            try
            {
                action(value);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, $"listener {MethodName.Of(action.Method.DeclaringType, action.Method.Name)}");
            }
        }
    }
}
