using System.Numerics;
using System.Text;

namespace Tamrin.Ralto.Tessel;

/// <summary>All that has been said, each speaker's lines below the name.</summary>
public sealed class ScriptBackLogController : Component
{
    readonly StringBuilder _log = new();
    bool _isUpdateOwner = true;
    bool _isUpdateLog = true;

    public ScrollView ScrollView { get; set; } = null!;

    /// <summary>Lies in <see cref="ScrollView"/>, and is as high as its text.</summary>
    public Label TextBackLog { get; set; } = null!;

    /// <summary>Who speaks the next entries.</summary>
    public string? Owner
    {
        get;
        set => (field, _isUpdateOwner) = (value, true);
    }

    /// <summary>Adds a line that has been said.</summary>
    public void Add(string line)
    {
        if (line.Length == 0)
            return;
        if (_isUpdateOwner)
            BeginParagraph();
        _log.Append(RichText.RemoveTags(line));
        _isUpdateLog = true;
    }

    public void ClearAll()
    {
        Owner = null;
        _log.Clear();
        _isUpdateLog = true;
    }

    /// <summary>Shows what is new, and scrolls there.</summary>
    protected override void OnLateUpdate()
    {
        if (!_isUpdateLog)
            return;
        _isUpdateLog = false;
        TextBackLog.Text = _log.ToString();
        // The label fills the content but for a margin, which its own height lacks.
        var content = ScrollView.Content!;
        content.Size = content.Size with { Y = TextBackLog.PreferredHeight - TextBackLog.Place.ExtraSize.Y };
        ScrollView.StopMovement();
        ScrollView.NormalizedPosition = Vector2.Zero;
    }

    void BeginParagraph()
    {
        _isUpdateOwner = false;
        if (_log.Length > 0)
            _log.Append("\n\n");
        if (Owner is not null)
            _log.Append($"【{Owner}】\n");
    }
}
