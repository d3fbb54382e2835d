using Tamrin.RaltoX.WebView;

namespace Lumo;

/// <summary>Shows a page as soon as its scene opens, and writes what comes from the page to the log.</summary>
public sealed class WebViewSampleController : Component
{
    WebViewDialog? _webViewDialog;

    /// <summary>The page's text, to which the time is added.</summary>
    public string URL { get; set; } = "";

    protected override void OnStart()
    {
        Log.Info("Start");
        _webViewDialog = Scenes.Get<WebViewDialog>()!;
        _webViewDialog.onReceiveMessage += OnReceiveMessage;
        _webViewDialog.onClose += OnClose;
        _webViewDialog.LoadHTML($"{URL}?_={Time.Date.ToFileTimeUtc()}", containsBanner: false);
    }

    static void OnReceiveMessage(string msg) => Log.Info($"OnReceiveMessage msg={msg}");

    void OnClose()
    {
        _webViewDialog?.onReceiveMessage -= OnReceiveMessage;
        _webViewDialog?.onClose -= OnClose;
        _webViewDialog = null;
        Log.Info("OnClose");
    }
}
