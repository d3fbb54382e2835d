/*
 * Keeps, for each hook, a list of the working components whose class overrides it, so that a frame
 * calls no empty hooks. Component.UpdateWorking adds and removes entries, and Runtime.Frame calls
 * the lists in turn. Each component stores its index per list in Slots, so removal needs no
 * search. Removal leaves a null that is squeezed out after the next call of that hook.
 */
using System.Reflection;

namespace Engine;

/// <summary>The components to call for each hook. A class is listed only under the hooks that it overrides.</summary>
static class HookLists
{
    /// <summary>
    /// The order must match the Hook enum, whose values index this table, Lists, HasGaps and each
    /// component's Slots.
    /// </summary>
    static readonly (string Name, Action<Component> Call)[] Hooks =
    [
        (nameof(Component.OnStep), static c => c.OnStep()),
        (nameof(Component.OnUpdate), static c => c.OnUpdate()),
        (nameof(Component.OnAnimate), static c => c.OnAnimate()),
        (nameof(Component.OnLateUpdate), static c => c.OnLateUpdate()),
    ];

    static readonly Dictionary<Type, bool[]> Overridden = [];
    static readonly List<Component?>[] Lists =
    [
        [],
        [],
        [],
        [],
    ];
    static readonly bool[] HasGaps = new bool[4];
    static List<Component> _toStart = [];
    static List<Component> _starting = [];

    public static void Add(Component component)
    {
        if (!component.HasStarted)
            _toStart.Add(component);
        if (component is Renderer renderer)
            DrawOrder.Add(renderer);
        var overrides = OverridesOf(component.GetType());
        for (var hook = 0; hook < Lists.Length; hook++)
        {
            if (!overrides[hook])
                continue;
            component.Slots[hook] = Lists[hook].Count;
            Lists[hook].Add(component);
        }
    }

    public static void Remove(Component component)
    {
        if (component is Renderer renderer)
            DrawOrder.Remove(renderer);
        for (var hook = 0; hook < Lists.Length; hook++)
        {
            var slot = component.Slots[hook];
            if (slot < 0)
                continue;
            // Taking the entry out would shift later ones, so that their slots would be wrong and
            // a running Call would skip one.
            Lists[hook][slot] = null;
            component.Slots[hook] = -1;
            HasGaps[hook] = true;
        }
    }

    /// <summary>Runs the first-frame hook of everything that began to work since the last call.</summary>
    public static void Start()
    {
        // An OnStart may enable further components. They land in the other list, since the two
        // were swapped, and the loop takes them in its next round.
        while (_toStart.Count > 0)
        {
            (_starting, _toStart) = (_toStart, _starting);
            foreach (var component in _starting)
            {
                // A component disabled and enabled again before its start is queued twice; the
                // second entry is skipped here.
                if (!component.IsWorking || component.HasStarted)
                    continue;
                // Set before the hook, so that a component that re-enables itself in OnStart isn't
                // queued again.
                component.HasStarted = true;
                Guard.Run(component, static c => c.OnStart());
            }
            _starting.Clear();
        }
    }

    /// <summary>
    /// Calls a hook on all components that were listed when the call began. New ones get their first-frame hook before.
    /// </summary>
    public static void Call(Hook hook)
    {
        Start();
        var list = Lists[(int)hook];
        var call = Hooks[(int)hook].Call;
        var count = list.Count;
        for (var i = 0; i < count; i++)
        {
            if (list[i] is { } component)
                Guard.Run(component, call);
        }
        if (HasGaps[(int)hook])
            CloseGaps((int)hook);
    }

    public static void Reset()
    {
        foreach (var list in Lists)
            list.Clear();
        _toStart.Clear();
    }

    static void CloseGaps(int hook)
    {
        var list = Lists[hook];
        var kept = 0;
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i] is not { } component)
                continue;
            // Entries move forward and keep their order: [A, null, C] becomes [A, C], and C's slot
            // goes from 2 to 1.
            component.Slots[hook] = kept;
            list[kept++] = component;
        }
        list.RemoveRange(kept, list.Count - kept);
        HasGaps[hook] = false;
    }

    static bool[] OverridesOf(Type type) =>
        Overridden.TryGetValue(type, out var known) ? known : Overridden[type] = FindOverrides(type);

    static bool[] FindOverrides(Type type)
    {
        const BindingFlags Instance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        // For an overridden method, reflection reports the most derived class that overrides it,
        // so Component as the declaring type means that nobody did.
        return Array.ConvertAll(Hooks, hook =>
            type.GetMethod(hook.Name, Instance, [])!.DeclaringType != typeof(Component)
        );
    }
}
