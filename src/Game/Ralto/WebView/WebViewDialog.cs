using System.Text.RegularExpressions;

namespace Tamrin.RaltoX.WebView;

/// <summary>Shows a small page in a dialog's window, between the margins that the dialog's frame needs.</summary>
public sealed partial class WebViewDialog : Component
{
    const float SideMargin = 70;
    const float BottomMargin = 290;
    const float TopMargin = 340;
    const float TopMarginBelowBanner = 490;

    SceneObject? _webView;

    /// <summary>Gets the address of every link that the player taps.</summary>
    public Action<string>? onReceiveMessage { get; set; }

    /// <summary>Called when the player has closed the page.</summary>
    public Action? onClose { get; set; }

    /// <summary>Fills the screen, and is hidden until there is a page.</summary>
    public SceneObject Window { get; set; } = null!;

    /// <summary>What a page is shown in: a view that scrolls, with the page as its content.</summary>
    public Template ViewTemplate { get; set; } = null!;

    public bool FinishedLoadHTML => Window.Active;

    /// <summary>Shows a page in place of the present one. A banner above it takes some of its room.</summary>
    public void LoadHTML(string html, bool containsBanner)
    {
        CloseDialog();
        _webView = ViewTemplate.Create(Window);
        _webView.Name = "WebView";
        _webView.Place.Stretch(SideMargin, BottomMargin, SideMargin, containsBanner ? TopMarginBelowBanner : TopMargin);
        var page = _webView.GetInChildren<HtmlView>()!;
        page.Linked.Add(OnLink);
        page.Html = ChangePXtoPercent(html);
        Window.Show();
    }

    /// <summary>Replaces widths in pixels by the view's full width.</summary>
    public static string ChangePXtoPercent(string html) => FixedWidth().Replace(html, "width:100%");

    /// <summary>Only logs the call: in-app pages run no scripts.</summary>
    public void EvaluateJS(string js) => Log.Info($"a page's script of {js.Length} letters is left out");

    public void CloseDialog()
    {
        if (_webView.OrNone() is not { } view)
            return;
        Window.Hide();
        view.Destroy();
        _webView = null;
    }

    public void OnButtonClose()
    {
        CloseDialog();
        onClose?.Invoke();
    }

    [GeneratedRegex("width:[0-9]+px")]
    private static partial Regex FixedWidth();

    void OnLink(string address)
    {
        if (onReceiveMessage is { } receive)
            receive(address);
        else
            OutsideLinks.Open(address);
    }
}
