using System.ComponentModel.DataAnnotations;
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Server.Commands;

/// <summary>
/// Reads one posted key as a text, a whole number, a flag (0 or 1), an enum by its number, or an <c>int[]</c> joined by
/// commas. A nullable type makes the key optional. Numbers are not negative unless a <see cref="RangeAttribute"/> says
/// so, and a text has at most 64 characters unless a <see cref="MaxLengthAttribute"/> allows more.
/// </summary>
sealed class FormField
{
    const int UsualMaxLength = 64;

    readonly string _key;
    readonly bool _isOptional;
    readonly int _maxLength;
    readonly (long Min, long Max) _range;
    readonly Func<string, object> _parse;

    public FormField(string key, NullabilityInfo type, ParameterInfo parameter)
    {
        _key = key;
        _isOptional = type.ReadState == NullabilityState.Nullable;
        _maxLength = parameter.GetCustomAttribute<MaxLengthAttribute>()?.Length ?? UsualMaxLength;
        _range = parameter.GetCustomAttribute<RangeAttribute>() is { } range
            ? (Convert.ToInt64(range.Minimum), Convert.ToInt64(range.Maximum))
            : (0, long.MaxValue);
        _parse = ParserOf(Nullable.GetUnderlyingType(type.Type) ?? type.Type);
    }

    public object? Read(IReadOnlyDictionary<string, string> posted)
    {
        if (!posted.TryGetValue(_key, out var text))
            return _isOptional ? null : throw Refusal("is missing");
        return text.Length <= _maxLength ? _parse(text) : throw Refusal("is too long");
    }

    Func<string, object> ParserOf(Type type) =>
        type switch
        {
            _ when type == typeof(string) => text => text,
            _ when type == typeof(int) => text => ParseNumber<int>(text),
            _ when type == typeof(long) => text => ParseNumber<long>(text),
            _ when type == typeof(bool) => text => ParseFlag(text),
            _ when type == typeof(int[]) => ParseList,
            { IsEnum: true } => text => ParseEnum(type, text),
            _ => throw new NotSupportedException($"{_key} can't be read as {type.Name}."),
        };

    T ParseNumber<T>(string text)
        where T : struct, IBinaryInteger<T>
    {
        if (!T.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
            throw Refusal("is no whole number of its size");
        var value = long.CreateChecked(number);
        return value >= _range.Min && value <= _range.Max ? number : throw Refusal("is out of range");
    }

    bool ParseFlag(string text) => text is "0" or "1" ? text == "1" : throw Refusal("is neither 0 nor 1");

    int[] ParseList(string text) => text == "" ? [] : Array.ConvertAll(text.Split(','), ParseNumber<int>);

    object ParseEnum(Type type, string text)
    {
        var value = Enum.ToObject(type, ParseNumber<int>(text));
        return Enum.IsDefined(type, value) ? value : throw Refusal($"is no {type.Name}");
    }

    CommandFailure Refusal(string fault) => CommandFailure.BadKey(_key, fault);
}
