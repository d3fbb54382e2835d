namespace Server.Master;

public sealed partial class MasterData
{
    public Levels Levels => field ??= ReadLevels();

    public IReadOnlyDictionary<int, Item> Items => field ??= ById(Open<Item[]>("items.json"), item => item.Id);

    public NewAccount NewAccount => field ??= ReadNewAccount();

    /// <summary>What the player calls a thing.</summary>
    public string NameOf(Reward thing) =>
        thing.Type switch
        {
            ObjectType.Opal => "オパール",
            ObjectType.Coin => "コイン",
            ObjectType.Heart => "ハート",
            ObjectType.Character => Characters[thing.Id].Name,
            ObjectType.Furniture => Furniture[thing.Id].Name,
            ObjectType.Item => Items[thing.Id].Name,
            ObjectType.Sweets => Sweets[thing.Id].Name,
            _ => "プレゼント",
        };

    public bool Exists(Reward thing) =>
        thing.Type switch
        {
            ObjectType.Opal or ObjectType.Coin or ObjectType.Heart => thing.Id == 0,
            ObjectType.Character => Characters.ContainsKey(thing.Id),
            ObjectType.Furniture => Furniture.ContainsKey(thing.Id),
            ObjectType.Item => Items.ContainsKey(thing.Id),
            ObjectType.Sweets => Sweets.ContainsKey(thing.Id),
            _ => false,
        };

    Levels ReadLevels()
    {
        var file = Open<Levels>("levels.json");
        var levels = file.Content;
        CheckCurve(levels.Player, ".player");
        CheckCurve(levels.Character, ".character");
        CheckCurve(levels.Skill, ".skill");
        CheckCurve(levels.Intimacy, ".intimacy");
        foreach (var (index, (cap, next)) in levels.Caps.Zip(levels.Caps.Skip(1)).Index())
            file.Check(next.Level == cap.Level + 5, $".caps[{index + 1}].level", "the next cap is five levels higher");
        file.Check(
            levels.Caps[^1].Level <= levels.Character.Length,
            $".caps[{levels.Caps.Length - 1}].level",
            "the curve of the characters ends before this level"
        );
        return levels;

        void CheckCurve(int[] curve, string path)
        {
            file.Check(curve[0] == 0, $"{path}[0]", "level 1 begins with 0");
            for (var index = 1; index < curve.Length; index++)
                file.Check(
                    curve[index] > curve[index - 1],
                    $"{path}[{index}]",
                    "a level needs more than the one before"
                );
        }
    }

    NewAccount ReadNewAccount()
    {
        var file = Open<NewAccount>("account.json");
        file.CheckIds(file.Content.Characters, ".characters", Characters.ContainsKey);
        file.CheckIds(file.Content.Furniture, ".furniture", Furniture.ContainsKey);
        return file.Content;
    }
}
