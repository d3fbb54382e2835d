using System.Reflection;

namespace Engine;

/// <summary>The component classes by the names that templates use.</summary>
public static class ComponentTypes
{
    static readonly Dictionary<string, Type> ByName = [];

    public static IReadOnlyDictionary<string, Type> All => ByName;

    public static void Register(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
        {
            if (!type.IsSubclassOf(typeof(Component)) || type.IsAbstract)
                continue;
            if (ByName.TryGetValue(type.Name, out var other) && other != type)
                Log.Warning($"templates can't tell {type} from {other}; they get the first");
            ByName[type.Name] = type;
        }
    }
}
