using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Plexon.Local;

static class Json
{
    /// <summary>Files that people edit: remarks and trailing commas are welcome.</summary>
    public static readonly JsonSerializerOptions Form = new(JsonSerializerDefaults.Web)
    {
        AllowTrailingCommas = true,
        Converters = { new JsonStringEnumConverter(JsonNamingPolicy.CamelCase) },
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        ReadCommentHandling = JsonCommentHandling.Skip,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        WriteIndented = true,
    };

    public static T Read<T>(string path) => Parse<T>(File.ReadAllText(path));

    public static T Parse<T>(string text) =>
        JsonSerializer.Deserialize<T>(text, Form) ?? throw new JsonException("The file is empty.");

    public static T Copy<T>(T content) => Parse<T>(JsonSerializer.Serialize(content, Form));
}
