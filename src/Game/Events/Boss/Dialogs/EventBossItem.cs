namespace Lumo;

/// <summary>The rows of keys and stones in the boss event's dialogs.</summary>
static class EventBossItem
{
    const string Times = "   ×   ";
    const float AlphaOfNone = 0.4f;

    /// <summary>Adds a row of the package to a list: its picture and an amount, centred as a pair.</summary>
    public static void AddRow(this EventPackage package, string asset, SceneObject list, int amount)
    {
        var row = package.Create(asset, list)!;
        var text = row.Need<Label>("TextItemAmount");
        text.Text = $"{Times}{amount}";
        RewardLine.Center(row.Need<Image>("ImageItem"), text);
        if (amount == 0)
            row.Add<CanvasGroup>().Alpha = AlphaOfNone;
    }

    /// <summary>Adds a row for each kind of key. Their assets are numbered from 1 behind the stem.</summary>
    public static void AddKeyRows(this EventPackage package, string stem, SceneObject list, IEnumerable<int> amounts)
    {
        foreach (var (kind, amount) in amounts.Index())
            package.AddRow($"{stem}{kind + 1}", list, amount);
    }
}
