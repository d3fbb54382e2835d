using System.Numerics;
using System.Text.RegularExpressions;
using Xunit;

namespace Engine.Tests;

public sealed class PageScriptTests : WidgetTest
{
    readonly List<string> _messages = [];
    readonly List<string> _warnings = [];
    readonly List<string> _opened = [];
    readonly HtmlView _page;

    public PageScriptTests()
    {
        Write("Button.tmpl", "Button size=200,60\n  + Image plain\n  + Button\n  Text stretch\n    + Label tags=false");
        _page = Show("Page size=400,0\n  + HtmlView buttonTemplate=Button").Find("Page")!.Get<HtmlView>()!;
        _page.MessageSent.Add(_messages.Add);
        Log.Written += (kind, text, _) =>
        {
            if (kind == LogKind.Warning)
                _warnings.Add(text);
        };
        OutsideLinks.Opener = address =>
        {
            _opened.Add(address.Host);
            return true;
        };
    }

    List<Label> Labels => _page.Object.GetAll<Label>();

    string Text =>
        string.Join(" ", Labels.Select(static label => Regex.Replace(label.Text, "</?[a-z]+(=[^>]*)?>|\u200B", "")));

    [Theory]
    [InlineData("it.textContent = 'zwei'", "zwei")]
    [InlineData("it.innerHTML = '<b>' + new Date().getFullYear() + '</b>'", "2026")]
    [InlineData("it.append(' <i>', 2)", "eins <i>2")]
    [InlineData("it.insertAdjacentHTML('afterend', '<p>zwei</p>')", "eins zwei")]
    [InlineData("document.querySelectorAll('p').forEach(p => p.innerText += '!')", "eins!")]
    [InlineData("it.classList.toggle('a'); it.textContent = document.querySelector('p.a') === it", "true")]
    [InlineData("it.dataset.x = 5; it.textContent = it.getAttribute('data-x')", "5")]
    [InlineData("it.style.fontWeight = 'bold'; it.textContent = it.getAttribute('style')", "font-weight: bold")]
    [InlineData("it.style.display = 'none'", "")]
    [InlineData("it.hidden = true", "")]
    [InlineData(
        "window.onload = () => it.append(2); addEventListener('DOMContentLoaded', () => it.append(1))",
        "eins12"
    )]
    [InlineData("Promise.resolve('zwei').then(text => it.textContent = text)", "zwei")]
    public void What_a_script_does_to_its_page_is_shown(string script, string text)
    {
        Open($"<p id=it>eins</p><script>const it = document.getElementById('it'); {script}</script>");
        Assert.Equal((text, 0), (Text, _warnings.Count));
    }

    [Fact]
    public void Buttons_and_links_call_their_scripts()
    {
        Open(
            """
            <center onclick="postMessage('around ' + event.target.id)">
            <p><button id="button" onclick="this.textContent = 'neu'; this.disabled = true; postMessage(event.type)">alt</button></p>
            <p><a id="link" href="https://followed.com">田田田田</a></p>
            <p><a id="stopped" href="https://stopped.com" onclick="return false">田田田田</a></p>
            <p><a id="here" href="#">田田田田</a></p>
            <p><a id="called" href="javascript:postMessage('called')">田田田田</a></p>
            <p><b id="listening" onclick>田田田田</b></p>
            </center>
            <script>
              const it = document.getElementById('listening');
              it.addEventListener('click', event => { postMessage('heard'); event.stopPropagation(); });
            </script>
            """
        );
        var button = _page.Object.GetInChildren<Button>();
        foreach (var label in Labels)
            TapOn(label);
        Assert.Equal(
            [
                "click",
                "around button",
                "around link",
                "around stopped",
                "around here",
                "around called",
                "called",
                "heard",
            ],
            _messages
        );
        Assert.Equal(["followed.com"], _opened);
        Assert.Empty(_warnings);
        Assert.Equal("neu", Labels[0].Text);
        Assert.False(button!.Interactable);
        Assert.Same(button, _page.Object.GetInChildren<Button>());
    }

    [Theory]
    [InlineData("while (true);")]
    [InlineData("for (;;) try { for (;;); } catch { }")]
    [InlineData("(async () => { await 1; for (;;); })()")]
    [InlineData("(function call() { call(); })()")]
    [InlineData("for (const all = []; ; ) all.push('x'.repeat(10000))")]
    [InlineData("/^(a+)+$/.test('a'.repeat(40) + 'b')")]
    [InlineData("for (;;) postMessage('flood')")]
    [InlineData("let it = {}; for (let i = 0; i < 15000; i++) it = { it }; JSON.stringify(it); missing()")]
    [InlineData("throw { get message() { for (;;); } }")]
    [InlineData("Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0)")]
    [InlineData("fetch('https://example.com')")]
    [InlineData("}")]
    public void A_wrong_or_endless_script_ends_with_a_line_in_the_log(string script)
    {
        Open(
            $"<center><p>eins</p><p><a href='https://followed.com'>田田田田</a></p></center><script>{script}</script>"
        );
        Assert.Single(_warnings);
        Assert.Equal("eins 田田田田", Text);
        TapOn(Labels[1]);
        Assert.Equal(["followed.com"], _opened);
    }

    [Fact]
    public void What_a_script_had_half_done_when_it_was_ended_stays_unseen()
    {
        Open("<p>eins</p><script>document.body.innerHTML = ''; for (;;);</script>");
        Assert.Equal("eins", Text);
    }

    [Fact]
    public void A_script_finds_no_way_out_of_its_page()
    {
        Open(
            """
            <a id="it" href="https://example.com">x</a><iframe src="https://example.com"></iframe><script>
              const it = document.getElementById('it');
              const ways = [
                'Context', 'Dispose', 'GetType', 'Source', 'ToHtml', 'contentWindow', 'cookie', 'defaultView', 'domain',
                'implementation', 'load', 'location', 'open', 'submit', 'write',
              ];
              for (const at of [document, ...document.querySelectorAll('*'), document.body.childNodes, it.classList])
                for (const way of ways)
                  if (at[way] !== undefined) postMessage(way);
              for (const way of ['System', 'importNamespace', 'require', 'XMLHttpRequest', 'clrHelper'])
                if (way in globalThis) postMessage(way);
              it.click();
              postMessage('end');
            </script>
            """
        );
        Assert.Empty(_warnings);
        Assert.Equal(["end"], _messages);
        Assert.Empty(_opened);
    }

    [Fact]
    public void A_page_that_has_gone_sends_nothing()
    {
        Open("<p>eins</p>");
        _page.Run("postMessage(document.body.textContent)");
        Frames(3);
        _page.Run("postMessage('late')");
        Frame();
        Open("<p>zwei</p>");
        Assert.Equal(["eins"], _messages);
    }

    [Theory]
    [InlineData("<b>", 100_000)]
    [InlineData("<p>x", 100_000)]
    [InlineData("<li>xxxxxxxxxxxxxxxxxxxxxxxxxxxxxxxxxxxxxxxxxxxxxxxxxx", 100_000)]
    [InlineData("<table><tr><td>x</td><td>y</td></tr></table>", 10_000)]
    [InlineData("xxxxxxxxxx", 100_000)]
    public void A_page_of_any_length_is_laid_out(string piece, int count)
    {
        Open("<p>eins</p>" + string.Concat(Enumerable.Repeat(piece, count)));
        Assert.StartsWith("eins", Text);
    }

    void Open(string html)
    {
        _page.Html = html;
        Frames(3);
    }

    void TapOn(Label label)
    {
        var middle = Camera.Main!.ToScreen(label.Place.ToWorldPoint(new Vector3(label.Place.Rect.Center, 0)));
        Tap(middle.X, middle.Y);
        Frames(3);
    }
}
