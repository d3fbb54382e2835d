using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Plexon.Local;

/// <summary>JSON with its sum in a remark at the end. Earlier builds read past that, and their own files have none.</summary>
static class SealedJson
{
    const string Mark = "\n// sum ";

    public static void Write<T>(string path, T content)
    {
        var text = JsonSerializer.Serialize(content, Json.Form);
        WholeFile.Write(path, Encoding.UTF8.GetBytes($"{text}{Mark}{SumOf(text)}\n"));
    }

    public static T Read<T>(string path)
    {
        var text = File.ReadAllText(path);
        var end = text.LastIndexOf(Mark, StringComparison.Ordinal);
        if (end >= 0 && text[(end + Mark.Length)..].TrimEnd() != SumOf(text[..end]))
            throw new JsonException("Its sum is wrong.");
        return Json.Parse<T>(text);
    }

    static string SumOf(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
