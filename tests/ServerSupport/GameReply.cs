using System.Globalization;
using System.Text.Json;

namespace Server.Tests;

/// <summary>
/// A reply as the client sees it. Values under "RESULT" are named by path: "USER.AP", "CHARACTER_LIST.0.ID".
/// </summary>
public sealed class GameReply(JsonElement whole)
{
    public JsonElement Whole { get; } = whole;

    public int Code => Whole.GetProperty("RESULT_CODE").GetInt32();

    public string? Message => Whole.GetProperty("RESULT_BODY").GetString();

    public int Dialog => Whole.GetProperty("RESULT_DIALOG").GetInt32();

    public string LockToken => Whole.GetProperty("CL_TOKEN").GetString()!;

    public DateTime ServerTime =>
        DateTime.ParseExact(
            Whole.GetProperty("SERVER_TIME").GetString()!,
            "yyyy-MM-dd HH:mm:ss",
            CultureInfo.InvariantCulture
        );

    public int Int(string path) => Find(path).GetInt32();

    public string Text(string path) => Find(path).ToString();

    public IEnumerable<JsonElement> List(string path) => Find(path).EnumerateArray();

    public bool Has(string path) => TryFind(path) is not null;

    public JsonElement Find(string path) =>
        TryFind(path) ?? throw new KeyNotFoundException($"{path} is not in {Whole}");

    JsonElement? TryFind(string path)
    {
        JsonElement? place = Whole.TryGetProperty("RESULT", out var result) ? result : null;
        foreach (var name in path.Split('.'))
            place = place switch
            {
                { ValueKind: JsonValueKind.Object } map when map.TryGetProperty(name, out var value) => value,
                { ValueKind: JsonValueKind.Array } list
                    when int.TryParse(name, out var index) && index < list.GetArrayLength() => list[index],
                _ => null,
            };
        return place;
    }
}
