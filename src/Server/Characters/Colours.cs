using System.ComponentModel.DataAnnotations;
using System.Globalization;
using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>A character's colours, written "#rrggbb", and the number of its eye material.</summary>
public sealed class Colours
{
    const string Hex = "^#[0-9a-f]{6}$";

    [Range(1, 99)]
    public int Model { get; init; } = 1;

    [RegularExpression(Hex)]
    public required string Main { get; init; }

    [RegularExpression(Hex)]
    public required string Sub { get; init; }

    [JsonIgnore]
    public int MainNumber => Number(Main);

    [JsonIgnore]
    public int SubNumber => Number(Sub);

    static int Number(string colour) =>
        int.Parse(colour.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
}
