namespace Tamrin.Ralto.Tessel;

/// <summary>A panel that the reader opens over the stage. The player pauses as long as any is open.</summary>
public sealed class ScriptDialogController : Component
{
    /// <summary>How many panels are open.</summary>
    static int _dialogCounter;

    public ScriptEngineCore Engine { get; set; } = null!;

    public Button ButtonOpen { get; set; } = null!;

    public Button ButtonClose { get; set; } = null!;

    /// <summary>Shown while this panel is open.</summary>
    public SceneObject PanelOpen { get; set; } = null!;

    /// <summary>Shown while it is closed.</summary>
    public SceneObject PanelClose { get; set; } = null!;

    /// <summary>Panels that close when this one opens.</summary>
    public ScriptDialogController[] JustCloseDialogList { get; set; } = [];

    /// <summary>Panels that close when this one closes.</summary>
    public ScriptDialogController[] SyncCloseDialogList { get; set; } = [];

    public bool IsOpen { get; private set; }

    public void Open()
    {
        if (IsOpen)
            return;
        if (_dialogCounter++ == 0)
            Engine.IsPause = true;
        Show(isOpen: true);
        CloseAll(JustCloseDialogList);
    }

    public void Close()
    {
        if (!IsOpen)
            return;
        Show(isOpen: false);
        Release();
        CloseAll(SyncCloseDialogList);
    }

    protected override void OnStart()
    {
        ButtonOpen.Clicked.Add(Open);
        ButtonClose.Clicked.Add(Close);
    }

    /// <summary>A panel that is hidden with the stage would otherwise hold the next story, out of the reader's reach.</summary>
    protected override void OnDisable()
    {
        if (!IsGone)
            Close();
    }

    /// <summary>An open panel that goes with its scene must not hold the players that come after.</summary>
    protected override void OnDestroy()
    {
        if (IsOpen)
            Release();
    }

    void Release()
    {
        if (--_dialogCounter == 0)
            Engine.OrNone()?.IsPause = false;
    }

    void Show(bool isOpen)
    {
        IsOpen = isOpen;
        ButtonOpen.Interactable = !isOpen;
        ButtonClose.Interactable = isOpen;
        PanelOpen.Active = isOpen;
        PanelClose.Active = !isOpen;
    }

    static void CloseAll(ScriptDialogController[] dialogs)
    {
        foreach (var dialog in dialogs)
            dialog.Close();
    }
}
