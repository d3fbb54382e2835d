using System.Collections.Concurrent;

namespace Lumo;

/// <summary>Shows the last lines of the log in its label.</summary>
public sealed class DeveloperLog : Component
{
    const int LineCount = 6;

    /// <summary>Other threads write to the log, too.</summary>
    readonly ConcurrentQueue<string> _written = [];
    readonly Queue<string> _lines = [];

    protected override void OnCreate() => Log.Written += Note;

    protected override void OnDestroy() => Log.Written -= Note;

    protected override void OnUpdate()
    {
        if (_written.IsEmpty)
            return;
        while (_written.TryDequeue(out var text))
            _lines.Enqueue(text.Split('\n')[0]);
        while (_lines.Count > LineCount)
            _lines.Dequeue();
        Object.Need<Label>().Text = string.Join('\n', _lines);
    }

    void Note(LogKind kind, string text, string stack) => _written.Enqueue(text);
}
