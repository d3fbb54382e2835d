using System.Text.Json;

namespace Plexon.Local;

/// <summary>A file that may be edited while the game runs. A mistake in it is logged, and what it said before holds.</summary>
sealed class EditedFile<T>(string path)
    where T : new()
{
    T _content = new();
    (DateTime, long) _read;

    public T Content
    {
        get
        {
            // The length is compared too, since two writes may get the same timestamp.
            var file = new FileInfo(path);
            var written = (file.LastWriteTimeUtc, file.Exists ? file.Length : 0);
            if (written != _read)
                Read(written);
            return _content;
        }
    }

    void Read((DateTime, long) written)
    {
        _read = written;
        try
        {
            _content = File.Exists(path) ? Json.Read<T>(path) : new();
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            PlexonLog.Write($"{path} is not used: {error.Message}");
        }
    }
}
