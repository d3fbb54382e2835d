using System.Reflection;
using Xunit;

namespace Plexon.Tests;

/// <summary>Writes and reads every field of a record that has a getter and a setter, whatever the record.</summary>
static class ProxyFields
{
    const BindingFlags All = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    public static void Fill(object record)
    {
        if (record.GetType().GetMethod("Add", [ElementOf(record)]) is { } add)
            add.Invoke(record, [Sample(ElementOf(record))]);
        foreach (var (_, setter) in Of(record.GetType()))
            setter.Invoke(record, [Sample(setter.GetParameters()[0].ParameterType)]);
    }

    public static void AssertFilled(object record)
    {
        if (record is System.Collections.IEnumerable list && record is not StringStringMap)
            AssertSample(Assert.Single(list.Cast<object>()));
        foreach (var (getter, _) in Of(record.GetType()))
            AssertSample(getter.Invoke(record, [])!);
    }

    static void AssertSample(object value)
    {
        if (value is NativeRecord)
            AssertFilled(value);
        else
            Assert.Equal(Sample(value.GetType()), value);
    }

    static IEnumerable<(MethodInfo Getter, MethodInfo Setter)> Of(Type type)
    {
        var methods = type.GetMethods(All);
        foreach (
            var setter in methods.Where(method =>
                method is { IsSpecialName: false } && method.GetParameters().Length == 1
            )
        )
        {
            string[] names =
                setter.Name.StartsWith("set") ? ["get" + setter.Name[3..], setter.Name[3..]]
                : setter.Name.EndsWith("_set") ? [setter.Name[..^3] + "get"]
                : [];
            var getter = Array.Find(methods, method =>
                method.GetParameters().Length == 0 && names.Contains(method.Name, StringComparer.OrdinalIgnoreCase)
            );
            if (getter is not null)
                yield return (getter, setter);
        }
    }

    static Type ElementOf(object record) =>
        record.GetType().GetProperty("Item", [typeof(int)])?.PropertyType ?? typeof(void);

    /// <summary>A value that needs the whole width of its type.</summary>
    static object Sample(Type type)
    {
        if (type.IsEnum)
            return Enum.GetValues(type).Cast<object>().Last();
        if (type == typeof(byte[]))
            return new byte[] { 0, 255, 7 };
        if (!type.IsSubclassOf(typeof(NativeRecord)))
            return Type.GetTypeCode(type) switch
            {
                TypeCode.String => "むにょ 🍬",
                TypeCode.Boolean => true,
                TypeCode.Byte => byte.MaxValue,
                TypeCode.UInt16 => ushort.MaxValue,
                TypeCode.Int32 => int.MinValue,
                TypeCode.Int64 => long.MinValue,
                _ => throw new NotSupportedException($"{type}"),
            };
        var record = Activator.CreateInstance(type, type.GetConstructor([]) is null ? MissingTexts(type) : [])!;
        Fill(record);
        return record;
    }

    static object?[] MissingTexts(Type type) =>
        new object?[type.GetConstructors().Min(constructor => constructor.GetParameters().Length)];
}
