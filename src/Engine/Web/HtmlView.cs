using System.Numerics;
using AngleSharp.Html.Parser;

namespace Engine;

/// <summary>
/// Shows a small page: text, pictures, lists, tables and links, one below the other. No script runs. The view takes the
/// height that the page needs, so it serves as the content of a <see cref="ScrollView"/>.
/// </summary>
public sealed class HtmlView : Component, IPointerTarget
{
    const string EmbeddedPicture = "data:image/";

    string _html = "";
    float _fontSize = 28;

    /// <summary>Told of the address of each tapped link. While nobody listens, web pages open in the browser.</summary>
    public Listeners<string> Linked { get; } = new();

    /// <summary>Brings a picture from its address to its image. Built-in and embedded pictures load without it.</summary>
    public Action<string, Image>? PictureLoader { get; set; }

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

    void IPointerTarget.OnPointerClick(Pointer pointer)
    {
        var touched = pointer.Over.OrNone();
        var address = touched is Label label
            ? label.LinkAt(pointer.PointIn(label.Place))
            : touched?.Get<HtmlPicture>()?.Link;
        if (address is null)
            return;
        if (Linked.IsEmpty)
            OutsideLinks.Open(address);
        else
            Linked.Call(address);
    }

    protected internal override void OnCreate()
    {
        if (Object.Get<ColumnLayout>() is null)
            HtmlBuilder.AddColumn(Object);
        Build();
    }

    internal void LoadPicture(string address, Image image)
    {
        if (address.StartsWith(EmbeddedPicture, StringComparison.OrdinalIgnoreCase))
            image.Sprite = Embedded(address);
        else if (!address.Contains(':') && Resources.Load<Sprite>(address) is { } builtIn)
            image.Sprite = builtIn;
        else
            PictureLoader?.Invoke(address, image);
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

    void Build()
    {
        if (Object?.Get<ColumnLayout>() is null)
            return;
        Object.DestroyChildren();
        if (_html.Length == 0)
            return;
        using var page = new HtmlParser().ParseDocument(_html);
        if (page.Body is { } body)
            new HtmlBuilder(this).Fill(Object, body, new HtmlStyle(_fontSize, 0).Within(body));
    }
}
