using System.Text;

namespace Testing;

/// <summary>A test of a part that needs the frame loop, but no window, and no content but what the test writes.</summary>
public abstract class FrameTest : IAssetSource
{
    readonly Dictionary<string, byte[]> _files = [];

    /// <summary>Templates may name the components of the game, if the suite has it, and of the tests.</summary>
    protected FrameTest() => Runtime.Start(this, [GetType().Assembly, .. FreshStart.Assemblies("Game")]);

    public IReadOnlyCollection<string> Files => _files.Keys;

    public byte[]? Read(string file) => _files.GetValueOrDefault(file);

    protected void Write(string file, string text) => Write(file, Encoding.UTF8.GetBytes(text));

    protected void Write(string file, byte[] bytes) => _files[file] = bytes;
}
