namespace Server.Master;

public sealed partial class MasterData
{
    public Behaviour Behaviour => field ??= ReadBehaviour();

    Behaviour ReadBehaviour()
    {
        var file = Open<Behaviour>("behaviour.json");
        var rows = new HashSet<(Reaction, Mood)>();
        foreach (var (index, row) in file.Content.Next.Index())
        {
            file.Check(
                rows.Add((row.Reaction, row.After)),
                $".next[{index}].after",
                "another row says what follows this"
            );
            file.Check(
                !row.Else.Contains(row.Mostly),
                $".next[{index}].else",
                "the main mood is not one of the others"
            );
            file.Check(
                !row.OrOwnWay || row.Reaction != Reaction.Normal,
                $".next[{index}].orOwnWay",
                "a normal reaction is the character's own way already"
            );
        }
        var pairs = Enum.GetValues<Reaction>().Length * Enum.GetValues<Mood>().Length;
        file.Check(rows.Count == pairs, ".next", $"{pairs - rows.Count} pairs of reaction and mood have no row");
        return file.Content;
    }
}
