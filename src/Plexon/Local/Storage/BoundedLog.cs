using System.Text.RegularExpressions;

namespace Plexon.Local;

/// <summary>A log that never grows beyond twice its size: when it is full it becomes the old one. Any thread may write.</summary>
public sealed partial class BoundedLog(string path, Func<DateTime> clock, long size = 1 << 20) : IDisposable
{
    readonly Lock gate = new();
    StreamWriter? writer;

    public void Write(params ReadOnlySpan<string?> parts)
    {
        var text = string.Join(' ', parts!).ReplaceLineEndings(" ");
        var line = $"{clock():yyyy-MM-dd HH:mm:ss} {Secrets.Replace(text, "***")}";
        lock (gate)
        {
            writer ??= new StreamWriter(path, append: true);
            writer.WriteLine(line);
            if (writer.BaseStream.Length < size)
                return;
            Dispose();
            File.Move(path, path + ".old", overwrite: true);
        }
    }

    public void Flush()
    {
        lock (gate)
            writer?.Flush();
    }

    public void Dispose()
    {
        lock (gate)
        {
            writer?.Dispose();
            writer = null;
        }
    }

    /// <summary>Signatures, and what travels in addresses as a token or a key.</summary>
    [GeneratedRegex(@"\b[0-9a-f]{64}\b|(?<=[?&](b|\w*TOKEN)=)[^&\s""]+")]
    private static partial Regex Secrets { get; }
}
