/*
 * Wraps one download as a request: the base class's GetData lets Read run only once IsDone is
 * true, and Read turns the bytes into the wanted type.
 */
using System.Text;

namespace Tamrin.Ralto.Tessel;

/// <summary>A picture, a sound, a text or bytes from a web address.</summary>
public sealed class ResourceRequestFromWWW(string address) : BaseResourceRequest
{
    static readonly Dictionary<Type, Func<string, byte[], object?>> Readers = new()
    {
        [typeof(Texture)] = static (_, bytes) => Texture.Read(bytes) ?? throw new InvalidDataException("no picture"),
        [typeof(SoundClip)] = static (address, bytes) => new SoundClip(address, bytes),
        [typeof(string)] = static (_, bytes) => Encoding.UTF8.GetString(bytes),
        [typeof(byte[])] = static (_, bytes) => bytes,
    };

    readonly Download _download = new(address);

    public override bool IsDone => _download.IsOver;

    public override void Cancel() => _download.Dispose();

    protected override object? Read(Type type)
    {
        // The lookup goes by exact type and comes before the download's outcome, so an unsupported
        // type throws even when nothing arrived.
        if (!Readers.TryGetValue(type, out var read))
            throw new UnsupportedTypeException("指定された型はWWW経由のロードには対応していません。:" + type.Name);
        // A failed download, or bytes that Texture.Read can't take, end in a log entry and null
        // instead of an exception.
        try
        {
            if (_download.Error is null)
                return read(address, _download.Bytes);
            Log.Error($"nothing came from {address}: {_download.Error}");
        }
        catch (InvalidDataException exception)
        {
            Log.Exception(exception, address);
        }
        return null;
    }
}
