/*
 * Collects the typed command and its values, checks them and hands them to the console, whose
 * Changed event then leads to ShowResults. That flattens the replies into lines and packs them
 * into _rows, from which the list fills its rows by index.
 */
namespace Lumo;

/// <summary>The console's form: what to send, and all replies, the newest on top.</summary>
public sealed class DevGameAPIForm : Component
{
    /// <summary>The list can fill its view only with rows that are higher than a line.</summary>
    const int LinesInRow = 5;
    const int RowHeight = 130;

    string[] _rows = [];

    public DevGameAPI Console { get; set; } = null!;
    public TextField Controller { get; set; } = null!;
    public TextField Operation { get; set; } = null!;

    /// <summary>Holds a row for each key with its value.</summary>
    public SceneObject Values { get; set; } = null!;
    public Template ValueTemplate { get; set; } = null!;

    public CachedVerticalList Results { get; set; } = null!;
    public Template RowTemplate { get; set; } = null!;

    public void OnAddValue()
    {
        var row = ValueTemplate.Create(Values);
        row.Need<Button>("ButtonRemove").Clicked.Add(row.Destroy);
    }

    public void OnSend()
    {
        // Rows with an empty key are left out, so the blank row made at the start does no harm.
        var posted = Values.Children.Select(Read).Where(static entry => entry.Key.Length > 0).ToArray();
        // OnAccess would throw on a repeated key, so it is caught here and shown. Without one,
        // FirstOrDefault gives a default pair whose Key is null, and the pattern doesn't match.
        if (posted.CountBy(static entry => entry.Key).FirstOrDefault(static key => key.Value > 1).Key is { } twice)
        {
            Prompt.Tell($"おなじ キーが あります\n{twice}");
            return;
        }
        (Console.Class, Console.Func, Console.PostArray) = (Controller.Text.Trim(), Operation.Text.Trim(), posted);
        if (Console.Class == "" || Console.Func == "")
            Prompt.Tell("コントローラーと めいれいを\nいれてね");
        else
            Console.OnAccess();
    }

    protected override void OnStart()
    {
        Results.Init(RowTemplate, RowHeight);
        Results.OnSetItem.Add(item => item.Row.Need<Label>("Text").Text = _rows[item.Index]);
        Console.Changed.Add(ShowResults);
        OnAddValue();
    }

    /// <summary>
    /// Only the key is trimmed; spaces around a value are sent along.
    /// </summary>
    static DevGameAPI.PostData Read(SceneObject row) =>
        new(row.Need<TextField>("Key").Text.Trim(), row.Need<TextField>("Value").Text);

    static IEnumerable<string> LinesOf(DevGameAPI.ResultData result)
    {
        var posted = string.Concat(result.PostArray.Select(static entry => $"  {entry.Key}={entry.Value}"));
        return TextLines.Of($"■ {result.Name}{posted}\n{result.Result}");
    }

    void ShowResults()
    {
        var lines = Console.ResultList.AsEnumerable().Reverse().SelectMany(LinesOf);
        // Twelve lines become rows of 5, 5 and 2; a row may hold the end of one reply and the
        // start of the next. _rows must be replaced before SetItemCount, as the list's handler
        // reads from it.
        _rows = [.. lines.Chunk(LinesInRow).Select(static row => string.Join('\n', row))];
        Results.SetItemCount(_rows.Length, isResetPosition: true);
    }
}
