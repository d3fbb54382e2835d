using System.Text;

namespace Game.Tests;

/// <summary>A test of a part of the game that needs the frame loop, but no window, and no content but what it writes.</summary>
public abstract class FrameTest : IAssetSource
{
    readonly Dictionary<string, byte[]> _files = [];

    protected FrameTest() => Runtime.Start(this, typeof(Common).Assembly);

    public IReadOnlyCollection<string> Files => _files.Keys;

    public byte[]? Read(string file) => _files.GetValueOrDefault(file);

    protected void Write(string file, string text) => Write(file, Encoding.UTF8.GetBytes(text));

    protected void Write(string file, byte[] bytes) => _files[file] = bytes;
}
