using System.Reflection;

namespace Server.Commands;

/// <summary>A controller's method, with the form into which its posted values are read.</summary>
public sealed class Command(MethodInfo method, object? controller)
{
    readonly Form _form = new(method.GetParameters()[1..]);
    readonly MethodInvoker _invoker = MethodInvoker.Create(method);

    public Access Access { get; } = AccessOf(method) ?? AccessOf(method.DeclaringType!) ?? Access.Game;

    /// <summary>Checks all posted values, and gives the method ready to be called with them.</summary>
    public Action<Call> Bind(IReadOnlyDictionary<string, string> posted)
    {
        var values = _form.Read(posted);
        return call => _invoker.Invoke(controller, [call, .. values]);
    }

    static Access? AccessOf(MemberInfo member) => member.GetCustomAttribute<AccessAttribute>()?.Access;
}
