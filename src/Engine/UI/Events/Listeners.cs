namespace Engine;

/// <summary>
/// Actions that are called when something happens. They may add and remove themselves and others meanwhile; one that
/// fails is logged and doesn't stop the rest.
/// </summary>
public sealed class Listeners
{
    Action? _actions;

    public void Add(Action action) => _actions += action;

    public void Remove(Action action) => _actions -= action;

    public void Clear() => _actions = null;

    public void Call()
    {
        foreach (var action in Delegate.EnumerateInvocationList(_actions))
        {
            try
            {
                action();
            }
            catch (Exception exception)
            {
                Log.Exception(exception, $"listener {MethodName.Of(action.Method.DeclaringType, action.Method.Name)}");
            }
        }
    }
}
