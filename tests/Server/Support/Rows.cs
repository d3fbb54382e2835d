using System.Text.Json;

namespace Server.Tests;

/// <summary>The values of a row in a <see cref="GameReply"/>'s list.</summary>
public static class Rows
{
    public static int Int(this JsonElement row, string key) => row.GetProperty(key).GetInt32();

    public static string Text(this JsonElement row, string key) => $"{row.GetProperty(key)}";
}
