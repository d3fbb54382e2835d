namespace Lumo;

/// <summary>The console's form: what to send, and the lines of all replies, the newest reply on top.</summary>
public sealed class DevGameAPIForm : Component
{
    const int LineHeight = 30;

    readonly List<string> _lines = [];

    public DevGameAPI Console { get; set; } = null!;
    public TextField Controller { get; set; } = null!;
    public TextField Operation { get; set; } = null!;

    /// <summary>Holds a row for each key with its value.</summary>
    public SceneObject Values { get; set; } = null!;
    public Template ValueTemplate { get; set; } = null!;

    public CachedVerticalList Results { get; set; } = null!;
    public Template LineTemplate { get; set; } = null!;

    public void OnAddValue()
    {
        var row = ValueTemplate.Create(Values);
        row.Need<Button>("ButtonRemove").Clicked.Add(row.Destroy);
    }

    public void OnSend()
    {
        var posted = Values.Children.Select(Read).Where(static entry => entry.Key.Length > 0).ToArray();
        if (posted.CountBy(static entry => entry.Key).FirstOrDefault(static key => key.Value > 1).Key is { } twice)
        {
            Prompt.Tell($"おなじ キーが あります\n{twice}");
            return;
        }
        (Console.Class, Console.Func, Console.PostArray) = (Controller.Text.Trim(), Operation.Text.Trim(), posted);
        if (Console.Class.Length * Console.Func.Length == 0)
            Prompt.Tell("コントローラーと めいれいを\nいれてね");
        else
            Console.OnAccess();
    }

    protected override void OnStart()
    {
        Results.Init(LineTemplate, LineHeight);
        Results.OnSetItem.Add(item => item.Row.Need<Label>("Text").Text = _lines[item.Index]);
        Console.Changed.Add(ShowResults);
        OnAddValue();
    }

    static DevGameAPI.PostData Read(SceneObject row) =>
        new(row.Need<TextField>("Key").Text.Trim(), row.Need<TextField>("Value").Text);

    void ShowResults()
    {
        _lines.Clear();
        foreach (var result in Console.ResultList.AsEnumerable().Reverse())
        {
            var posted = string.Concat(result.PostArray.Select(static entry => $"  {entry.Key}={entry.Value}"));
            _lines.AddRange(TextLines.Of($"■ {result.Name}{posted}\n{result.Result}"));
        }
        Results.SetItemCount(_lines.Count, isResetPosition: true);
    }
}
