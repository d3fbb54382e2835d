using System.Text;

namespace Engine.Tests;

/// <summary>A test that drives the frame loop itself, with files that it writes on the spot as resources.</summary>
public abstract class EngineTest : IAssetSource
{
    readonly Dictionary<string, byte[]> _files = [];

    protected EngineTest() => Runtime.Start(this, GetType().Assembly);

    public IReadOnlyCollection<string> Files => _files.Keys;

    public byte[]? Read(string file) => _files.GetValueOrDefault(file);

    protected void Write(string file, string text) => Write(file, Encoding.UTF8.GetBytes(text));

    protected void Write(string file, byte[] bytes) => _files[file] = bytes;
}
