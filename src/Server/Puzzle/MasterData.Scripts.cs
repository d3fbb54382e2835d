namespace Server.Master;

public sealed partial class MasterData
{
    /// <summary>What pieces and skills do on the board, by the name of the file.</summary>
    public IReadOnlyDictionary<string, string> Scripts =>
        field ??= FilesIn("scripts", "*.txt")
            .ToDictionary(
                name => Path.GetFileNameWithoutExtension(name),
                name => File.ReadAllText(Path.Combine(_folder, name))
            );

    /// <summary>What a board's items do stands in scripts that are named after them.</summary>
    void CheckBoardItems<T>(MasterFile<T> file)
        where T : notnull =>
        file.CheckAll<BoardItem>(item => Scripts.ContainsKey($"{item.Id}"), ".id", "no script is named after it");
}
