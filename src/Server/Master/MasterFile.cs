using System.Collections;
using System.ComponentModel.DataAnnotations;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Server.Master;

/// <summary>One file of the tables: JSON with comments, whose mistakes are named with their line.</summary>
sealed class MasterFile<T>
    where T : notnull
{
    static readonly JsonSerializerOptions Reading = new()
    {
        AllowTrailingCommas = true,
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        ReadCommentHandling = JsonCommentHandling.Skip,
        RespectNullableAnnotations = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters = { new JsonStringEnumConverter(JsonNamingPolicy.CamelCase, allowIntegerValues: false) },
    };

    readonly string _name;
    readonly byte[] _bytes;

    public MasterFile(string folder, string name)
    {
        _name = name;
        _bytes = File.ReadAllBytes(Path.Combine(folder, name));
        try
        {
            Content = JsonSerializer.Deserialize<T>(_bytes, Reading) ?? throw new JsonException("nothing but null");
        }
        catch (JsonException mistake)
        {
            throw new InvalidDataException($"{name}:{mistake.LineNumber + 1}: {mistake.Message}", mistake);
        }
        CheckLimits();
    }

    public T Content { get; }

    /// <summary>Refuses the tables unless the value at the path, written as in "[3].price", is right.</summary>
    public void Check(bool right, string path, string rule)
    {
        if (!right)
            throw new InvalidDataException($"{_name}:{LineOf(path)}: {path.TrimStart('.')}: {rule}");
    }

    /// <summary>Refuses every row of a kind, wherever it stands in the file, that breaks the rule.</summary>
    public void CheckAll<TRow>(Func<TRow, bool> right, string member, string rule)
    {
        foreach (var (row, path) in RowsBelow(Content, ""))
            if (row is TRow typed)
                Check(right(typed), path + member, rule);
    }

    /// <summary>Refuses a number in the list at the path that the other table doesn't have.</summary>
    public void CheckIds(IEnumerable<int> ids, string path, Func<int, bool> exists)
    {
        foreach (var (index, id) in ids.Index())
            Check(exists(id), $"{path}[{index}]", $"there is no {id}");
    }

    /// <summary>Checks the limits that the types of the rows state in attributes.</summary>
    void CheckLimits()
    {
        foreach (var (row, path) in RowsBelow(Content, ""))
        foreach (var property in row.GetType().GetProperties())
        foreach (var limit in property.GetCustomAttributes<ValidationAttribute>())
            Check(
                limit.IsValid(property.GetValue(row)),
                Member(path, property),
                limit.FormatErrorMessage(property.Name)
            );
    }

    static IEnumerable<(object Row, string Path)> RowsBelow(object? value, string path)
    {
        if (value is IEnumerable entries and not string)
            return entries.Cast<object>().SelectMany((entry, index) => RowsBelow(entry, $"{path}[{index}]"));
        if (value is null or Enum || value.GetType().Assembly != typeof(MasterData).Assembly)
            return [];
        var below = value.GetType().GetProperties().SelectMany(p => RowsBelow(p.GetValue(value), Member(path, p)));
        return below.Prepend((value, path));
    }

    static string Member(string path, PropertyInfo property) =>
        $"{path}.{JsonNamingPolicy.CamelCase.ConvertName(property.Name)}";

    int LineOf(string path)
    {
        var reader = new Utf8JsonReader(
            _bytes,
            new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip }
        );
        reader.Read();
        var start = reader.TokenStartIndex;
        foreach (var step in path.Split(['.', '[', ']'], StringSplitOptions.RemoveEmptyEntries))
        {
            if (!Enter(ref reader, step))
                break;
            start = reader.TokenStartIndex;
        }
        return 1 + _bytes.AsSpan(0, (int)start).Count((byte)'\n');
    }

    /// <summary>Moves from the start of a list or map to the start of one of its values.</summary>
    static bool Enter(ref Utf8JsonReader reader, string step)
    {
        reader.Read();
        if (int.TryParse(step, out var index))
        {
            for (; index > 0; index--)
            {
                reader.Skip();
                reader.Read();
            }
            return true;
        }
        while (reader.TokenType == JsonTokenType.PropertyName && !reader.ValueTextEquals(step))
        {
            reader.Skip();
            reader.Read();
        }
        return reader.TokenType == JsonTokenType.PropertyName && reader.Read();
    }
}
