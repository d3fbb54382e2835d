namespace Lumo;

/// <summary>One of the platform's documents, to scroll through.</summary>
public sealed class BoardDialog : BaseDialog
{
    /// <summary>Where the page is laid out.</summary>
    public HtmlView Page { get; set; } = null!;

    public static void Create(string title, string html)
    {
        var dialogs = DialogManager.Inst;
        var param = new DialogParams(DialogSize.L)
        {
            Title = title,
            OnInit = dialog => ((BoardDialog)dialog).Page.Html = html,
            OnResult = (_, id, _) => dialogs.DeleteDialog(id),
        };
        dialogs.CreateDialogAsync("Dialogs/BoardDialog", DialogManager.DialogType.OK, param);
    }
}
