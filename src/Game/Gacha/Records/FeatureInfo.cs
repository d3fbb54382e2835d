namespace Lumo;

/// <summary>The characters that a box advertises, with their names and what they say, in three lists of one order.</summary>
public sealed class FeatureInfo
{
    public int GachaID { get; init; }
    public int[] CharacterIDList { get; private set; } = [];
    public string[] NameList { get; private set; } = [];
    public string[] MessageList { get; private set; } = [];

    public FeatureInfo SetData(IReadOnlyList<DBResult> list)
    {
        CharacterIDList = [.. list.Select(static row => row.GetValue("CHARACTER_ID", 0))];
        NameList = [.. list.Select(static row => row.GetValue("NAME", ""))];
        MessageList = [.. list.Select(static row => row.GetValue("MESSAGE", "").Replace("<br>", "\n"))];
        return this;
    }
}
