using Tamrin.RaltoX.WebView;
using Xunit;

namespace Game.Tests;

public sealed class WebViewTests : WidgetTest
{
    readonly WebViewDialog _dialog;

    public WebViewTests()
    {
        Write("View.tmpl", "View\n  + ScrollView content=@Page\n  Page\n    + HtmlView");
        var lines = "Dialog size=720,1280\n  + WebViewDialog window=@Window viewTemplate=View\n  Window stretch hidden";
        _dialog = Show(lines).Find("Dialog")!.Get<WebViewDialog>()!;
    }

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
        _dialog.LoadHTML("<p>new</p>", hasBanner);
        Frame();
        Assert.True(_dialog.FinishedLoadHTML);
        var page = Assert.Single(_dialog.Window.Children);
        Assert.Equal(new(580, height), page.Place.Size);
        _dialog.OnButtonClose();
        _dialog.CloseDialog();
        Frame();
        Assert.False(_dialog.FinishedLoadHTML);
        Assert.Empty(_dialog.Window.Children);
        Assert.Equal(1, closings);
    }
}
