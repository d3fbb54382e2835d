using Plexon;

namespace Lumo;

/// <summary>An entry of the notice board. A tap opens its document.</summary>
public abstract class NoticeButton : Component
{
    int _previousDialogID;

    /// <summary>The tab under which the entry is listed.</summary>
    public abstract string Category { get; }

    protected IGNDocumentContent DocumentContent { get; private set; } = null!;

    protected Sprite? SpriteBanner { get; set; }

    /// <summary>The hour for a notice of the last day, and the date for an older one.</summary>
    public static string FormatDate(DateTimeOffset open, DateTimeOffset now) =>
        now - open < TimeSpan.FromDays(1) ? $"{open:H:mm}" : $"{open:M/dd}";

    /// <param name="previousDialogID">The board that holds the entry.</param>
    public IEnumerator<Wait> Initialize(IGNDocumentContent documentContent, int previousDialogID)
    {
        (DocumentContent, _previousDialogID) = (documentContent, previousDialogID);
        Object.Need<Label>("TextDate").Text = documentContent.OpenTime is { } open
            ? FormatDate(open, Common.Inst.Data.ServerTime)
            : "";
        Object.Need<Label>("TextTitle").Text = documentContent.getTitle() ?? "";
        Object.Need<Button>().Clicked.Add(OnTap);
        return FormatTitle();
    }

    public void UpdateSelectedTab(string category) => Object.Active = category == Category || category == IGNDialog.All;

    /// <summary>Adds to the written title whatever has to be fetched.</summary>
    protected virtual IEnumerator<Wait> FormatTitle()
    {
        yield break;
    }

    void OnTap()
    {
        SoundManager.Inst.PlaySE(AppDefine.SE.DICISION);
        var detail = new HomeDialog { Left = new(AppDefine.ButtonName.SideListBack) };
        detail.Center = new(AppDefine.ButtonName.CenterClose, CloseAll);
        detail.Open<IGNDetailDialog>(IGNDetailDialog.PATH, dialog => dialog.Initialize(DocumentContent, SpriteBanner));

        void CloseAll()
        {
            detail.Close();
            DialogManager.Inst.DeleteDialog(_previousDialogID);
        }
    }
}
