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
            _liveSerif = value is null ? null : value + RichText.ClosingTags(value);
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
}
