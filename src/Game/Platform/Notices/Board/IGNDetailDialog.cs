using Plexon;
using Tamrin.RaltoX.WebView;

namespace Lumo;

/// <summary>One notice: its date, its title, its picture if it has one, and its page.</summary>
public sealed class IGNDetailDialog : BaseDialog
{
    public const string PATH = "Dialogs/IGNDetailDialog";

    const float ContentHeight = 650;
    const float ContentHeightBelowBanner = 500;

    /// <summary>Its object is the well in which the page lies.</summary>
    public WebViewDialog WebViewDialog { get; set; } = null!;

    public void Initialize(IGNDocumentContent documentContent, Sprite? image)
    {
        if (documentContent.OpenTime is { } open)
            _window.Need<Label>("TextDate").Text = $"{open:yyyy/MM/dd HH:mm:ss}";
        else
            Log.Error("エラー発生");
        _window.Need<Label>("TextTitle").Text = documentContent.getTitle() ?? "";
        _window.Need<Image>("ImageTitleBanner").ShowBanner(image);
        var well = WebViewDialog.Place;
        well.Size = well.Size with { Y = image is null ? ContentHeight : ContentHeightBelowBanner };
        Start(ShowWebView(documentContent.getContent() ?? "", containsBanner: image is not null));
    }

    public override IEnumerator<Wait> Close(DialogManager.CloseType closeType)
    {
        WebViewDialog.CloseDialog();
        return base.Close(closeType);
    }

    IEnumerator<Wait> ShowWebView(string html, bool containsBanner)
    {
        using var busy = new Busy();
        yield return WebViewDialog.LoadHTML(html, containsBanner);
    }
}
