using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;

namespace Testing;

/// <summary>
/// A copy of all static fields of some types, and of the collections and own objects that they lead to. It finds the
/// fields itself, so a new one can't be forgotten.
/// </summary>
public sealed class StaticState
{
    const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    readonly Assembly[] _assemblies;
    readonly HashSet<object> _copied = new(ReferenceEqualityComparer.Instance);
    readonly List<Action> _restoreSteps = [];

    public StaticState(IEnumerable<Type> types)
    {
        var fields = types.Where(IsWrittenByHand).SelectMany(StaticFieldsOf).ToList();
        _assemblies = [.. fields.Select(static field => field.DeclaringType!.Assembly).Distinct()];
        // All initializers first, since one may fill another class's field.
        foreach (var field in fields)
            RuntimeHelpers.RunClassConstructor(field.DeclaringType!.TypeHandle);
        foreach (var field in fields)
            CopyField(field, owner: null);
    }

    /// <summary>Puts everything back as it was when the copy was made.</summary>
    public void Restore() => _restoreSteps.ForEach(static step => step());

    static bool IsWrittenByHand(Type type) =>
        !type.Name.StartsWith('<') && (type.DeclaringType is null || IsWrittenByHand(type.DeclaringType));

    static FieldInfo[] StaticFieldsOf(Type type)
    {
        var fields = Array.FindAll(type.GetFields(Declared | BindingFlags.Static), static field => !field.IsLiteral);
        if (!type.ContainsGenericParameters)
            return fields;
        return fields.All(static field => field is { IsInitOnly: true, FieldType.IsValueType: true })
            ? []
            : throw new NotSupportedException(
                $"The statics of {type} can't be reset. Move them to a class that isn't generic."
            );
    }

    void CopyField(FieldInfo field, object? owner)
    {
        var value = field.GetValue(owner);
        if (!field.IsInitOnly)
            _restoreSteps.Add(() => field.SetValue(owner, value));
        CopyContents(value);
    }

    void CopyContents(object? thing)
    {
        if (thing is null || !HoldsState(thing.GetType()) || !_copied.Add(thing))
            return;
        if (thing is Array array)
        {
            var items = (Array)array.Clone();
            _restoreSteps.Add(() => Array.Copy(items, array, items.Length));
            foreach (var item in items)
                CopyContents(item);
            return;
        }
        for (var type = thing.GetType(); type is not null; type = type.BaseType)
        {
            foreach (var field in type.GetFields(Declared | BindingFlags.Instance))
                CopyField(field, thing);
        }
    }

    /// <summary>Other libraries' objects, such as a connection pool or a lock, are not looked into.</summary>
    bool HoldsState(Type type) =>
        type.IsArray
        || type == typeof(StringBuilder)
        || type.IsAssignableTo(typeof(ITuple))
        || type.Namespace?.StartsWith("System.Collections") == true
        || _assemblies.Contains(type.Assembly) && !type.IsAssignableTo(typeof(Delegate));
}
