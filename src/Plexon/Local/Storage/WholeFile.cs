namespace Plexon.Local;

/// <summary>Replaces a file as a whole: a kill leaves the old one or the new one.</summary>
static class WholeFile
{
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        var next = $"{path}.{Environment.ProcessId}";
        using (var file = File.Create(next))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        File.Move(next, path, overwrite: true);
    }
}
