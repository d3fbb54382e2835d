using Plexon;

namespace Lumo;

/// <summary>The board of the game's notices: the newest first, and tabs that filter them.</summary>
public sealed class IGNDialog : BaseDialog
{
    public const string PATH = "Dialogs/IGNDialog";

    /// <summary>The category that holds every notice.</summary>
    public const string All = "All";

    readonly List<NoticeButton> _buttons = [];

    public ScrollView ScrollRect { get; set; } = null!;
    public NoticeToggleTab[] ToggleTabs { get; set; } = [];
    public DisplayToggle DisplayToggle { get; set; } = null!;

    /// <summary>Shown in a tab that has no notice.</summary>
    public SceneObject Nothing { get; set; } = null!;

    /// <summary>Opens the board over home. The routine ends when it has gone.</summary>
    /// <param name="offersDayOff">The board has come by itself, and the player may send it away for the day.</param>
    public static Routine Show(string category, bool offersDayOff)
    {
        var board = new HomeDialog { Mode = AppDefine.DisplayMode.INFORMATION, ModeAfter = AppDefine.DisplayMode.ROOM };
        return board.Open<IGNDialog>(PATH, dialog =>
        {
            dialog.Start(dialog.CreateButtons(category));
            if (!offersDayOff)
                dialog.DisableDisplayToggle();
        });
    }

    /// <summary>Fills the board, and then opens the tab of a category.</summary>
    public IEnumerator<Wait> CreateButtons(string category)
    {
        using var busy = new Busy();
        var documents = new NoticeRequest<IGNDocumentContentList>(static (api, take) => api.GetDocumentList(0, take));
        yield return documents;
        var factory = new NoticeButtonFactory();
        foreach (var document in documents.List?.OrderByDescending(static one => one.getOpen()).ToList() ?? [])
        {
            if (factory.CreateNoticeButton(document, ScrollRect.Content!.Object) is not { } button)
                continue;
            button.Object.Hide();
            _buttons.Add(button);
            yield return Start(button.Initialize(new IGNDocumentContent(document), DialogID));
        }
        NotifyCategoryInOpen(category);
    }

    public override IEnumerator<Wait> Close(DialogManager.CloseType closeType)
    {
        Log.Info("閉じる");
        return base.Close(closeType);
    }

    public void DisableDisplayToggle() => DisplayToggle.Object.Hide();

    public void ChangeCategory(string category)
    {
        ScrollRect.StopMovement();
        ScrollRect.NormalizedPosition = new(0, 1);
        _buttons.ForEach(button => button.UpdateSelectedTab(category));
        Nothing.Active = !_buttons.Exists(static button => button.Object.Active);
    }

    void NotifyCategoryInOpen(string category) => Array.Find(ToggleTabs, tab => tab.Category == category)?.SwitchOn();
}
