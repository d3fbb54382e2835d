using System.Text.RegularExpressions;

namespace Plexon.Local;

/// <summary>
/// A log that never grows beyond twice its size: a full file replaces the previous full one, and a new one begins. Any
/// thread may write.
/// </summary>
public sealed partial class BoundedLog(string path, TimeProvider clock)
{
    const long Size = 1 << 20;

    readonly Lock _gate = new();

    /// <summary>False if the disk does not take it. A game does not stop for that.</summary>
    public bool Write(params ReadOnlySpan<string?> parts)
    {
        var text = string.Join(' ', parts).ReplaceLineEndings(" ");
        var line = $"{clock.GetLocalNow():yyyy-MM-dd HH:mm:ss} {Secrets.Replace(text, "***")}";
        lock (_gate)
        {
            try
            {
                // The file is not kept open: another window of the same player writes to its end too.
                File.AppendAllLines(path, [line]);
                if (new FileInfo(path).Length >= Size)
                    File.Move(path, path + ".old", overwrite: true);
                return true;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                return false;
            }
        }
    }

    /// <summary>Signatures, and what stands behind a name that speaks of a secret, in an address or in JSON.</summary>
    [GeneratedRegex(
        """\b[0-9a-f]{64}\b|(?<=([?&]b=|\w*(token|secret|password)"?\s*[:=]\s*"?))[^&\s",}]+""",
        RegexOptions.IgnoreCase
    )]
    private static partial Regex Secrets { get; }
}
