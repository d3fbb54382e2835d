namespace Lumo;

/// <summary>One of the platform's documents, to scroll through.</summary>
public sealed class BoardDialog : BaseDialog
{
    /// <summary>Where the page is laid out.</summary>
    public HtmlView Page { get; set; } = null!;

    public static void Create(string title, string html)
    {
        var param = new DialogParams(DialogSize.L)
        {
            Title = title,
            OnInit = dialog => ((BoardDialog)dialog).Page.Html = html,
        };
        Prompt.Open(DialogManager.DialogType.OK, param, "Dialogs/BoardDialog");
    }
}
