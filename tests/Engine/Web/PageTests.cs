using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class PageTests : WidgetTest
{
    [Fact]
    public void A_page_becomes_labels_one_below_the_other()
    {
        var (_, texts) = Page(
            """
            <title>no</title><h2>おしらせ</h2><p>一 <b>二</b>
              三<br>四 &lt;b&gt;</p><script>alert(1)</script>
            <ul><li>五</li></ul><table><tr><td>六</td><td>七</td></tr></table>八
            """
        );
        Assert.Equal(["おしらせ", "一 二 三\n四 <b>", "・", "五", "六", "七", "八"], texts.Select(Plain));
        var heights = texts.ConvertAll(label => label.Place.Position.Y);
        Assert.True(heights[0] > heights[1] && heights[1] > heights[3] && heights[3] > heights[4]);
        Assert.Equal(heights[4], heights[5]);
    }

    [Fact]
    public void A_tapped_link_opens_outside()
    {
        var opened = new List<Uri>();
        OutsideLinks.Opener = address =>
        {
            opened.Add(address);
            return true;
        };
        var (page, _) = Page("<a href=\"https://example.com/?a=1&amp;b=2\">田田田田</a>");
        page.Place.Position = page.Place.Position with { Y = 0 };
        var left = 360 - 200 + 20;
        Tap(left, 640);
        Tap(left + 300, 640);
        Assert.Equal(["https://example.com/?a=1&b=2"], opened.Select(a => a.AbsoluteUri));
    }

    [Fact]
    public void A_touch_may_come_before_a_new_page_has_been_laid_out()
    {
        using var pixel = new SKBitmap(1, 1);
        var picture = Convert.ToBase64String(pixel.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        new SceneObject("Sprite").Add<SpriteRenderer>();
        var page = Show("Page size=400,0\n  + HtmlView").Find("Page")!.Get<HtmlView>()!;
        page.Html = $"<img src='data:image/png;base64,{picture}'>";
        Tap(360, 640);
        Assert.True(page.Object.GetInChildren<Image>()!.IsWorking);
    }

    [Theory]
    [InlineData("https://example.com/a b", true)]
    [InlineData("http://example.com", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("--help", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("", false)]
    public void Only_web_pages_open_outside(string address, bool opens)
    {
        OutsideLinks.Opener = static _ => true;
        Assert.Equal(opens, OutsideLinks.Open(address));
    }

    (HtmlView Page, List<Label> Texts) Page(string html)
    {
        var page = Show("Page size=400,0\n  + HtmlView").Find("Page")!.Get<HtmlView>()!;
        page.Html = html;
        Frame();
        return (page, page.Object.GetAll<Label>());
    }

    /// <summary>A text without its tags and the marks that keep other brackets from being tags.</summary>
    static string Plain(Label label)
    {
        var text = System.Text.RegularExpressions.Regex.Replace(label.Text, "</?[a-z]+(=[^>]*)?>", "");
        return text.Replace("\u200B", "");
    }
}
