namespace Tamrin.Ralto.Tessel;

/// <summary>The message balloon: who speaks, the text as far as it has come, and the mark that waits for the reader.</summary>
public sealed class ScriptTextController : Component
{
    string? _fixedSerif;
    string? _liveSerif;
    bool _isUpdate;

    public Label TextSerif { get; set; } = null!;

    public SceneObject PanelOwner { get; set; } = null!;

    public Label TextOwner { get; set; } = null!;

    public SceneObject PanelWaitMark { get; set; } = null!;

    /// <summary>Who speaks. Without anybody there is no name plate.</summary>
    public string? Owner
    {
        get;
        set
        {
            field = value;
            PanelOwner.Active = value is not null;
            TextOwner.Text = value ?? "";
        }
    }

    /// <summary>The lines that have come to their end.</summary>
    public string? FixedSerif => _fixedSerif;

    /// <summary>The line that is being revealed. Tags that it leaves open are closed.</summary>
    public string? LiveSerif
    {
        get => _liveSerif;
        set
        {
            _liveSerif = value is null ? null : value + ClosingTags(value);
            _isUpdate = true;
        }
    }

    public bool IsWaitMark
    {
        get => PanelWaitMark.Active;
        set => PanelWaitMark.Active = value;
    }

    /// <summary>The present line is finished; the next one comes behind it.</summary>
    public void Commit() => (_fixedSerif, _liveSerif) = (_fixedSerif + _liveSerif, null);

    public void ClearText() => (_fixedSerif, _liveSerif, _isUpdate) = (null, null, true);

    public void ClearAll()
    {
        Owner = null;
        ClearText();
    }

    protected override void OnCreate() => ClearAll();

    protected override void OnUpdate()
    {
        if (!_isUpdate)
            return;
        _isUpdate = false;
        TextSerif.Text = _fixedSerif + _liveSerif;
    }

    /// <summary>The ends that a text's tags lack, the innermost first.</summary>
    static string ClosingTags(string text)
    {
        var open = new List<string>();
        var closed = new List<string>();
        for (var start = 0; text.IndexOf('<', start) is >= 0 and var left; )
        {
            var right = text.IndexOf('>', left);
            if (right < 0)
                break;
            var tag = text[(left + 1)..right];
            if (tag.StartsWith('/'))
                closed.Add(tag[1..]);
            else if (tag.Length > 0)
                open.Add(tag.Split('=')[0]);
            start = right + 1;
        }
        foreach (var name in closed)
            open.Remove(name);
        return string.Concat(Enumerable.Reverse(open).Select(static name => $"</{name}>"));
    }
}
