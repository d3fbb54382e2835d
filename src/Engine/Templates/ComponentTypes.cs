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
            if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract)
                ByName[type.Name] = type;
        }
    }
}
