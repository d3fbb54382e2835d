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
}
