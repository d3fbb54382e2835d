using System.Reflection;

namespace Engine;

/// <summary>What can be set from outside on each class of component, by the names that templates write.</summary>
public static class Members
{
    static readonly Dictionary<Type, IReadOnlyDictionary<string, Member>> Known = [];

    /// <summary>All settable members by name, whatever their case.</summary>
    public static IReadOnlyDictionary<string, Member> Of(Type type)
    {
        if (Known.TryGetValue(type, out var members))
            return members;
        const BindingFlags Public = BindingFlags.Instance | BindingFlags.Public;
        var found = new Dictionary<string, Member>(StringComparer.OrdinalIgnoreCase);
        foreach (var property in type.GetProperties(Public))
        {
            if (property is { CanRead: true, SetMethod.IsPublic: true } && property.GetIndexParameters().Length == 0)
                found[property.Name] = new Member(property);
        }
        foreach (var field in type.GetFields(Public))
        {
            if (!field.IsInitOnly)
                found[field.Name] = new Member(field);
        }
        return Known[type] = found;
    }
}
