using System.Text.RegularExpressions;

namespace Tamrin.RaltoX.WebView;

/// <summary>Shows a small page in a dialog's window, between the margins that the dialog's frame needs.</summary>
public sealed partial class WebViewDialog : Component
{
    const string CacheFile = "webviewcache.html";
    const float SideMargin = 70;
    const float BottomMargin = 290;
    const float TopMargin = 340;
    const float TopMarginBelowBanner = 490;

    static readonly Lock Cache = new();

    SceneObject? _webView;
    Routine? _loading;

    /// <summary>Gets every message that the page's scripts send.</summary>
    public Action<string>? onReceiveMessage { get; set; }

    /// <summary>Called when the player has closed the page.</summary>
    public Action? onClose { get; set; }

    /// <summary>Fills the screen, and is hidden until there is a page.</summary>
    public SceneObject Window { get; set; } = null!;

    /// <summary>What a page is shown in: a view that scrolls, with the page as its content.</summary>
    public Template ViewTemplate { get; set; } = null!;

    public bool FinishedLoadHTML => Window.Active;

    /// <summary>Shows a page in place of the present one, some frames later. A banner above it takes some of its room.</summary>
    /// <returns>Ends once the page is shown, or can't be.</returns>
    public Routine LoadHTML(string html, bool containsBanner)
    {
        CloseDialog();
        return _loading = Start(Load(ChangePXtoPercent(html), containsBanner));
    }

    /// <summary>Replaces widths in pixels by the view's full width.</summary>
    public static string ChangePXtoPercent(string html) => FixedWidth().Replace(html, "width:100%");

    /// <summary>Runs a script in the shown page. Without one this fails.</summary>
    public void EvaluateJS(string js)
    {
        if (_webView.OrNone() is not { } view)
            throw new InvalidOperationException("No page is shown that could run a script.");
        view.GetInChildren<HtmlView>()!.Run(js);
    }

    public void CloseDialog()
    {
        Stop(_loading);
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

    IEnumerator<Wait> Load(string html, bool containsBanner)
    {
        var cached = Background.Run(() => ThroughCache(html));
        yield return Wait.Until(() => cached.IsCompleted);
        _webView = ViewTemplate.Create(Window);
        _webView.Name = "WebView";
        _webView.Place.Stretch(SideMargin, BottomMargin, SideMargin, containsBanner ? TopMarginBelowBanner : TopMargin);
        var page = _webView.GetInChildren<HtmlView>()!;
        page.MessageSent.Add(message => onReceiveMessage?.Invoke(message));
        page.Html = cached.Result;
        Window.Show();
    }

    /// <summary>
    /// Writes a page to the player's cache and gives what stands there. If it can't be written, an earlier page's text must
    /// not come up in its place.
    /// </summary>
    static string ThroughCache(string html)
    {
        var file = Path.Combine(Folders.Cache, CacheFile);
        try
        {
            lock (Cache)
            {
                File.WriteAllText(file, html);
                return File.ReadAllText(file);
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"a page is shown without its cache file: {exception.Message}");
            return html;
        }
    }
}
