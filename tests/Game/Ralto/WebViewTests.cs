using Tamrin.RaltoX.WebView;
using Xunit;

namespace Game.Tests;

public sealed class WebViewTests : WidgetTest, IDisposable
{
    readonly string _world = Directory.CreateTempSubdirectory().FullName;
    readonly WebViewDialog _dialog;

    public WebViewTests()
    {
        Folders.Open("munyora", _world);
        Write("View.tmpl", "View\n  + ScrollView content=@Page\n  Page\n    + HtmlView");
        var lines = "Dialog size=720,1280\n  + WebViewDialog window=@Window viewTemplate=View\n  Window stretch hidden";
        _dialog = Show(lines).Find("Dialog")!.Get<WebViewDialog>()!;
    }

    static string CacheFile => Path.Combine(Folders.Cache, "webviewcache.html");

    string Text => string.Join(" ", _dialog.Window.GetAll<Label>().Select(static label => label.Text));

    public void Dispose() => Directory.Delete(_world, recursive: true);

    [Theory]
    [InlineData(
        "<p style=\"width:640px\">a</p><p style=\"width:5px\">",
        "<p style=\"width:100%\">a</p><p style=\"width:100%\">"
    )]
    [InlineData("<p style=\"width:50%\">", "<p style=\"width:50%\">")]
    public void Fixed_widths_fill_the_page(string html, string expected) =>
        Assert.Equal(expected, WebViewDialog.ChangePXtoPercent(html));

    [Theory]
    [InlineData(false, 650)]
    [InlineData(true, 500)]
    public void A_page_stands_between_the_margins_until_it_is_closed(bool hasBanner, float height)
    {
        var closings = 0;
        _dialog.onClose += () => closings++;
        _dialog.LoadHTML("<p>old</p>", hasBanner);
        Open("<p>new</p>", hasBanner);
        var page = Assert.Single(_dialog.Window.Children);
        Assert.Equal(new(580, height), page.Place.Size);
        Assert.Equal("new", Text);
        _dialog.OnButtonClose();
        _dialog.CloseDialog();
        Frame();
        Assert.False(_dialog.FinishedLoadHTML);
        Assert.Empty(_dialog.Window.Children);
        Assert.Equal(1, closings);
    }

    [Fact]
    public void A_page_closed_before_it_was_there_does_not_come()
    {
        _dialog.LoadHTML("<p>a</p>", containsBanner: false);
        _dialog.CloseDialog();
        Frames(5);
        Assert.False(_dialog.FinishedLoadHTML);
    }

    [Fact]
    public void Scripts_run_in_the_shown_page_and_its_messages_arrive()
    {
        var messages = new List<string>();
        _dialog.onReceiveMessage += messages.Add;
        Assert.Throws<InvalidOperationException>(() => _dialog.EvaluateJS("postMessage(0)"));
        Open("<p>a</p><script>postMessage('own')</script>");
        _dialog.EvaluateJS("document.body.textContent = 'b'; postMessage(1 + 1)");
        Frames(3);
        Assert.Equal(["own", "2"], messages);
        Assert.Equal("b", Text);
        _dialog.CloseDialog();
        Assert.Throws<InvalidOperationException>(() => _dialog.EvaluateJS("postMessage(0)"));
    }

    [Fact]
    public void A_page_is_shown_from_the_players_cache_or_without_it()
    {
        Open("<p style='width:9px'>あ</p>");
        Assert.Equal("<p style='width:100%'>あ</p>", File.ReadAllText(CacheFile));
        File.Delete(CacheFile);
        // Nothing can be written over a folder.
        Directory.CreateDirectory(CacheFile);
        Open("<p>い</p>");
        Assert.Equal("い", Text);
    }

    void Open(string html, bool hasBanner = false)
    {
        _dialog.LoadHTML(html, hasBanner);
        FramesUntil(() => _dialog.FinishedLoadHTML);
        Frames(3);
    }
}
