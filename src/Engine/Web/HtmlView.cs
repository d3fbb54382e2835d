using System.Globalization;
using System.Numerics;
using AngleSharp.Dom;
using AngleSharp.Html.Parser;

namespace Engine;

/// <summary>
/// Shows a small page: text, pictures, lists, tables, links and buttons, one below the other. Its scripts run beside the
/// frames, and what they change is laid out anew. The view takes the height that the page needs, so it serves as the
/// content of a <see cref="ScrollView"/>.
/// </summary>
public sealed class HtmlView : Component, IPointerTarget
{
    const string EmbeddedPicture = "data:image/";

    /// <summary>Without any of these, a page calls no script.</summary>
    static readonly string[] SignsOfScripts = ["<script", "onclick", "onload", "javascript:"];

    readonly List<HtmlLink> _links = [];

    string _html = "";
    float _fontSize = 28;
    IDocument? _page;
    PageScripts? _scripts;
    Dictionary<IElement, SceneObject> _buttons = [];
    Dictionary<IElement, SceneObject> _formerButtons = [];

    /// <summary>Told of each text that the page's scripts send with <c>postMessage</c>.</summary>
    public Listeners<string> MessageSent { get; } = new();

    /// <summary>What the page's buttons look like: a <see cref="Button"/> with a label. Without it they are links.</summary>
    public Template? ButtonTemplate { get; set; }

    public string Html
    {
        get => _html;
        set
        {
            _html = value ?? "";
            Build();
        }
    }

    /// <summary>The size of plain text.</summary>
    public float FontSize
    {
        get => _fontSize;
        set
        {
            _fontSize = value;
            Build();
        }
    }

    /// <summary>The parser takes several frames to set itself up. This has it do so beside the frames, before a page is due.</summary>
    public static void WarmUp() =>
        Background.Run(static () => new HtmlParser().ParseDocument("<p>a <b>b</b> &amp;</p><ul><li>c</ul>").Dispose());

    /// <summary>Runs a script in the page, as if it stood there.</summary>
    public void Run(string script)
    {
        if (_page is null)
            throw new InvalidOperationException("There is no page to run a script in.");
        (_scripts ??= new PageScripts(_page)).Run(script);
    }

    void IPointerTarget.OnPointerClick(Pointer pointer)
    {
        var touched = pointer.Over.OrNone();
        var link = touched is Label label
            ? label.LinkAt(pointer.PointIn(label.Place))
            : touched?.Get<HtmlPicture>()?.Link;
        if (link is not null)
            Tap(_links[int.Parse(link, CultureInfo.InvariantCulture)]);
    }

    protected internal override void OnCreate()
    {
        if (Object.Get<ColumnLayout>() is null)
            HtmlBuilder.AddColumn(Object);
        Build();
    }

    protected internal override void OnUpdate()
    {
        if (_scripts is not { } scripts)
            return;
        if (scripts.TakeNews() is { } news)
            Take(news);
        scripts.Continue();
    }

    protected internal override void OnDestroy() => _scripts?.Close();

    /// <summary>Keeps what a tap calls, and gives the name under which labels and pictures know it.</summary>
    internal string Add(HtmlLink link)
    {
        _links.Add(link);
        return (_links.Count - 1).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Puts a button into a frame: the one that the element has had so far, which may still be springing back from a tap, or
    /// a new one.
    /// </summary>
    internal void PlaceButton(IElement element, string text, SceneObject frame)
    {
        if (_formerButtons.Remove(element, out var button))
        {
            button.SetParent(frame);
        }
        else
        {
            button = ButtonTemplate!.Create(frame);
            button.Need<Button>().Clicked.Add(() => Tap(new HtmlLink(element, Address: null)));
        }
        button.Need<Button>().Interactable = !element.HasAttribute("disabled");
        button.GetInChildren<Label>()!.Text = text;
        _buttons[element] = button;
    }

    /// <summary>Shows a picture that is built in or embedded; any other stays away.</summary>
    internal static void LoadPicture(string address, Image image)
    {
        if (address.StartsWith(EmbeddedPicture, StringComparison.OrdinalIgnoreCase))
            image.Sprite = Embedded(address);
        else if (!address.Contains(':') && Resources.Load<Sprite>(address) is { } builtIn)
            image.Sprite = builtIn;
    }

    static Sprite? Embedded(string address)
    {
        var comma = address.IndexOf(',');
        var bytes = new byte[address.Length];
        if (comma < 0 || !Convert.TryFromBase64String(address[(comma + 1)..], bytes, out var length))
            return null;
        if (Texture.Read(bytes[..length]) is not { } texture)
            return null;
        return new Sprite("", texture, new Rect(0, 0, texture.Width, texture.Height), new Vector2(0.5f), default);
    }

    void Take(PageNews news)
    {
        if (news.IsChanged)
            LayOut();
        if (news.Address is { } address)
            OutsideLinks.Open(address);
        foreach (var message in news.Messages)
        {
            // Whoever gets one may close the page.
            if (!IsGone)
                MessageSent.Call(message);
        }
    }

    void Build()
    {
        if (Object?.Get<ColumnLayout>() is null)
            return;
        _scripts?.Close();
        (_scripts, _page) = (null, null);
        if (_html.Length > 0)
            _page = new HtmlParser().ParseDocument(_html);
        LayOut();
        if (!SignsOfScripts.Any(sign => _html.Contains(sign, StringComparison.OrdinalIgnoreCase)))
            return;
        _scripts = new PageScripts(_page!);
        _scripts.RunOwn();
    }

    void LayOut()
    {
        (_buttons, _formerButtons) = ([], _buttons);
        foreach (var button in _formerButtons.Values)
            button.SetParent(null);
        Object.DestroyChildren();
        _links.Clear();
        if (_page?.Body is { } body)
            new HtmlBuilder(this).Fill(Object, body, new HtmlStyle(_fontSize, 0).Within(body));
        foreach (var button in _formerButtons.Values)
            button.Destroy();
    }

    void Tap(HtmlLink link)
    {
        if (_scripts is not null)
            _scripts.Tap(link);
        else if (link.Address is { } address)
            OutsideLinks.Open(address);
    }
}
