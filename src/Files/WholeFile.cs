namespace Files;

/// <summary>
/// Writes small files that only their owner may read. A kill or a power cut leaves the old file or the new one, never a
/// part.
/// </summary>
public static class WholeFile
{
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        // Two programs may write at the same time.
        var draft = $"{path}.{Environment.ProcessId}";
        var options = new FileStreamOptions
        {
            Mode = FileMode.Create,
            Access = FileAccess.Write,
            // A network drive may refuse no more than the flush, and outside Windows .NET 10 doesn't report that. So the write
            // itself waits for the drive.
            Options = FileOptions.WriteThrough,
        };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var file = new FileStream(draft, options))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            Retry.WhileInUse(() => File.Move(draft, path, overwrite: true));
        }
        catch
        {
            // The next program's draft has another name, so this one would stay for good.
            File.Delete(draft);
            throw;
        }
    }
}
