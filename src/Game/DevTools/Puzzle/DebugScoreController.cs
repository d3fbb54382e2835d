namespace Lumo;

/// <summary>The developers' log of how each score came about. The play stands still while it is read.</summary>
public sealed class DebugScoreController : Component
{
    /// <summary>Letters: a log that has grown past the first length is cut back to the second, oldest records first.</summary>
    const int LongestLog = 3000;
    const int CutLog = 2000;

    static DebugScoreController? _inst;

    readonly Queue<string> _records = [];
    float _timeScale = 1;

    /// <summary>None outside the plays of a developer's world.</summary>
    public static DebugScoreController? Inst => _inst.OrNone();

    public SceneObject Window { get; set; } = null!;
    public Label Text { get; set; } = null!;

    int Length => _records.Sum(static record => record.Length);

    /// <summary>Gets each record while <c>IsScoreLogToFile</c> is on. Whoever wants them in a file writes them here.</summary>
    public static void WriteFileLog(string text) { }

    /// <param name="text">One whole record.</param>
    public void Add(string text)
    {
        _records.Enqueue(text);
        if (Length > LongestLog)
        {
            while (Length > CutLog && _records.Count > 1)
                _records.Dequeue();
        }
        Text.Text = string.Concat(_records);
        if (PuzzleManager.Inst!.Settings.IsScoreLogToFile)
            WriteFileLog(text);
    }

    public void OnOpen()
    {
        if (Window.Active)
            return;
        Window.Show();
        (_timeScale, Time.Scale) = (Time.Scale, 0);
    }

    public void OnClose()
    {
        Window.Hide();
        Time.Scale = _timeScale;
    }

    public void OnClear()
    {
        _records.Clear();
        Text.Text = "";
    }

    protected override void OnCreate()
    {
        _inst = this;
        PuzzleScoreBall.Explained += Add;
    }

    protected override void OnDestroy() => PuzzleScoreBall.Explained -= Add;
}
