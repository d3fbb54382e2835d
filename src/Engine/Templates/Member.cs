using System.Reflection;

namespace Engine;

/// <summary>One public property or field of a component, settable by templates, copies and animation.</summary>
public sealed class Member
{
    readonly PropertyInfo? _property;
    readonly FieldInfo? _field;

    internal Member(MemberInfo member)
    {
        Name = member.Name;
        _property = member as PropertyInfo;
        _field = member as FieldInfo;
        Type = _property?.PropertyType ?? _field!.FieldType;
    }

    public string Name { get; }

    public Type Type { get; }

    public object? Get(object target) => _property is null ? _field!.GetValue(target) : _property.GetValue(target);

    public void Set(object target, object? value)
    {
        if (_property is null)
            _field!.SetValue(target, value);
        else
            _property.SetValue(target, value);
    }

    /// <summary>A fast setter for one target, for animation; T must be the member's type.</summary>
    public Action<T> Setter<T>(object target)
    {
        if (_property?.SetMethod is { } setter)
            return setter.CreateDelegate<Action<T>>(target);
        return value => _field!.SetValue(target, value);
    }
}
