namespace Engine;

/// <summary>Keeps one component's fault from stopping the frame: it is logged, and the others go on.</summary>
static class Guard
{
    public static void Run(Component component, Action<Component> hook)
    {
        try
        {
            hook(component);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, $"{component.GetType().Name} of {component.Object.Path}");
        }
    }
}
