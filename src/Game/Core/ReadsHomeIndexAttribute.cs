using System.Reflection;

namespace Lumo;

/// <summary>
/// Marks a private method of <see cref="DataAdapter"/> that reads one feature's share of the result of "Home/index".
/// No such method may rely on another having run.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class ReadsHomeIndexAttribute : Attribute
{
    public static IReadOnlyList<Action<DataAdapter, DBResult>> Readers { get; } =
    [
        .. typeof(DataAdapter)
            .GetMethods(BindingFlags.Instance | BindingFlags.NonPublic)
            .Where(static method => method.IsDefined(typeof(ReadsHomeIndexAttribute)))
            .OrderBy(static method => method.Name, StringComparer.Ordinal)
            .Select(static method => method.CreateDelegate<Action<DataAdapter, DBResult>>()),
    ];
}
