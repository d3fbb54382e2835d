/*
 * Walks up from the test binaries to the first folder that holds content/master, and reads the
 * tables there once for all tests.
 */
using Server.Master;

namespace Server.Tests;

/// <summary>The game's own tables, found from where the tests run.</summary>
static class TestMaster
{
    public static string Folder { get; } = Find();

    /// <summary>
    /// Must stay below Folder, since static initialisers run in textual order.
    /// </summary>
    public static MasterData Data { get; } = MasterData.Read(Folder);

    static string Find()
    {
        var folder = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(folder, "content", "master")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("content/master");
        return Path.Combine(folder, "content", "master");
    }
}
