using System.Text.RegularExpressions;

namespace Plexon.Local;

/// <summary>A log that never grows beyond twice its size: when it is full it becomes the old one. Any thread may write.</summary>
public sealed partial class BoundedLog(string path, Func<DateTime> clock, long size = 1 << 20) : IDisposable
{
    readonly Lock _gate = new();
    StreamWriter? _writer;

    /// <summary>False if the disk does not take it. A game does not stop for that.</summary>
    public bool Write(params ReadOnlySpan<string?> parts)
    {
        var text = string.Join(' ', parts).ReplaceLineEndings(" ");
        var line = $"{clock():yyyy-MM-dd HH:mm:ss} {Secrets.Replace(text, "***")}";
        lock (_gate)
        {
            try
            {
                _writer ??= new StreamWriter(path, append: true) { AutoFlush = true };
                _writer.WriteLine(line);
                if (_writer.BaseStream.Length >= size)
                    BeginAnew();
                return true;
            }
            catch (Exception wrong) when (wrong is IOException or UnauthorizedAccessException)
            {
                return false;
            }
        }
    }

    public void Dispose()
    {
        lock (_gate)
        {
            _writer?.Dispose();
            _writer = null;
        }
    }

    void BeginAnew()
    {
        Dispose();
        File.Move(path, path + ".old", overwrite: true);
    }

    /// <summary>Signatures, and what stands behind a name that speaks of a secret, in an address or in JSON.</summary>
    [GeneratedRegex(
        """\b[0-9a-f]{64}\b|(?<=([?&]b=|\w*(token|secret|password)"?\s*[:=]\s*"?))[^&\s",}]+""",
        RegexOptions.IgnoreCase
    )]
    private static partial Regex Secrets { get; }
}
