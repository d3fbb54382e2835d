using System.Globalization;
using System.Reflection;
using System.Text.Json;

namespace Server.Commands;

/// <summary>
/// Reads what a client posted into the parameters of a command: <c>itemId</c> from "ITEM_ID". A parameter is a single
/// value (see <see cref="FormField"/>), an array of numbered keys (see <see cref="PostedAttribute"/>), or a record
/// whose own parameters are read in the same way.
/// </summary>
sealed class Form
{
    /// <summary>Starts with the two keys that the client adds to every command.</summary>
    readonly HashSet<string> _keys = ["MID", "CL_TOKEN"];
    readonly Reader[] _readers;

    public Form(ParameterInfo[] parameters) => _readers = [.. parameters.Select(ReaderOf)];

    delegate object? Reader(IReadOnlyDictionary<string, string> posted);

    /// <summary>
    /// The values in the order of the parameters. Refuses a key that is missing, unknown or out of its limits.
    /// </summary>
    public object?[] Read(IReadOnlyDictionary<string, string> posted) =>
        posted.Keys.FirstOrDefault(key => !_keys.Contains(key)) is { } unknown
            ? throw CommandFailure.BadKey(unknown, "is unknown")
            : ReadAll(_readers, posted);

    static object?[] ReadAll(Reader[] readers, IReadOnlyDictionary<string, string> posted) =>
        Array.ConvertAll(readers, read => read(posted));

    Reader ReaderOf(ParameterInfo parameter)
    {
        var type = parameter.ParameterType;
        if (type.IsClass && !type.IsArray && type != typeof(string))
            return RecordReader(type.GetConstructors().Single());
        var naming = parameter.GetCustomAttribute<PostedAttribute>()
            ?? new PostedAttribute(JsonNamingPolicy.SnakeCaseUpper.ConvertName(parameter.Name!));
        return KeyReader(parameter, new NullabilityInfoContext().Create(parameter), naming, numbers: []);
    }

    Reader RecordReader(ConstructorInfo constructor)
    {
        var members = Array.ConvertAll(constructor.GetParameters(), ReaderOf);
        return posted => constructor.Invoke(ReadAll(members, posted));
    }

    /// <param name="numbers">The numbers of the key's pattern that outer arrays have filled in so far.</param>
    Reader KeyReader(ParameterInfo parameter, NullabilityInfo type, PostedAttribute naming, object[] numbers)
    {
        if (numbers.Length == naming.Counts.Length)
        {
            var key = string.Format(CultureInfo.InvariantCulture, naming.Key, numbers);
            _keys.Add(key);
            return new FormField(key, type, parameter).Read;
        }
        var elements = Enumerable
            .Range(1, naming.Counts[numbers.Length])
            .Select(number => KeyReader(parameter, type.ElementType!, naming, [.. numbers, number]))
            .ToArray();
        return posted =>
        {
            var array = Array.CreateInstanceFromArrayType(type.Type, elements.Length);
            foreach (var (index, read) in elements.Index())
                array.SetValue(read(posted), index);
            return array;
        };
    }
}
