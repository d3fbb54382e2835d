/*
 * Walks a page's elements recursively and builds scene objects from them. Fill sends text to
 * AddText, which gathers it in one shared buffer across inline elements, and other elements to Add
 * or AddItem. Whatever gets an object of its own must first have EndText turn the open text into a
 * label, or that text would land behind it. The counters for nodes and letters are never set back,
 * so their limits hold for all that one builder fills.
 */
using System.Numerics;
using System.Text;
using AngleSharp.Dom;

namespace Engine;

/// <summary>
/// Turns the elements of a page into labels and images, one below the other. Blocks become objects with a column of their
/// own, table rows become rows; everything else is text.
/// </summary>
sealed class HtmlBuilder(HtmlView view)
{
    const float BlockSpacing = 10;
    const float Indent = 34;

    // A page of any length must not hold the frames up. What doesn't fit is left out.
    const int MaxNodes = 3_000;
    /// <summary>
    /// Counts letters as they come from the page, before blanks are folded, together with the marks
    /// of list items.
    /// </summary>
    const int MaxLetters = 50_000;

    /// <summary>
    /// Fill calls itself through Add, AddRow and AddCell, so this also bounds how deep the call
    /// stack grows.
    /// </summary>
    const int Deepest = 100;

    /// <summary>
    /// Elements that get an object and a column of their own. "li" and "tr" are handled apart, by
    /// AddItem and AddRow.
    /// </summary>
    static readonly HashSet<string> Blocks =
    [
        "address",
        "article",
        "blockquote",
        "body",
        "center",
        "dd",
        "div",
        "dl",
        "dt",
        "footer",
        "form",
        "h1",
        "h2",
        "h3",
        "h4",
        "h5",
        "h6",
        "header",
        "main",
        "nav",
        "ol",
        "p",
        "pre",
        "section",
        "table",
        "tbody",
        "td",
        "tfoot",
        "th",
        "thead",
        "ul",
    ];

    static readonly HashSet<string> Unseen =
    [
        "head",
        "script",
        "style",
        "template",
        "noscript",
        "iframe",
        "object",
        "embed",
        "select",
        "textarea",
        "title",
    ];

    /// <summary>
    /// Text of the label in the making, with the label's tags already in it.
    /// </summary>
    readonly StringBuilder _text = new();
    int _nodes;
    int _letters;
    int _depth;

    /// <summary>Fills an object with what an element holds.</summary>
    public void Fill(SceneObject parent, IElement element, HtmlStyle style)
    {
        // Rises only for visible "li" children of an "ol", so a hidden item takes no number.
        var number = 1;
        _depth++;
        foreach (var node in element.ChildNodes)
        {
            // Leaves the loop rather than the method: the depth must still be counted down and the
            // gathered text still become a label.
            if (++_nodes > MaxNodes || _depth > Deepest)
                break;
            if (node is IText text)
                AddText(text.Data, style);
            else if (node is not IElement child || IsUnseen(child))
                continue;
            else if (child.LocalName == "li")
                AddItem(parent, child, style, element.LocalName == "ol" ? $"{number++}." : "・");
            else
                Add(parent, child, style);
        }
        // Only a block closes its text here. An inline element leaves it open, so "a <b>b</b> c"
        // ends up in one label.
        _depth--;
        if (IsBlock(element))
            EndText(parent, style);
    }

    static bool IsBlock(IElement element) => Blocks.Contains(element.LocalName);

    static bool IsUnseen(IElement element) =>
        Unseen.Contains(element.LocalName)
        || element.HasAttribute("hidden")
        || HtmlStyle.Declaration(element, "display") == "none";

    static bool IsButton(IElement element) =>
        element.LocalName == "button"
        || element.LocalName == "input" && element.GetAttribute("type") is "button" or "submit";

    /// <summary>
    /// The link's tags go on first, so a colour that the element sets for itself is nested inside
    /// the link's colour.
    /// </summary>
    HtmlStyle Within(IElement element, HtmlStyle style) =>
        (HtmlLink.Of(element) is { } link ? style.Linked(view.Add(link)) : style).Within(element);

    void Add(SceneObject parent, IElement element, HtmlStyle style)
    {
        // Order matters: the named cases come first, then blocks, then buttons. Without a button
        // template a "button" reaches the default case, where its text joins the open label as a
        // link.
        switch (element.LocalName)
        {
            case "br":
                _text.Append('\n');
                break;
            case "hr":
                EndText(parent, style);
                AddRule(parent);
                break;
            case "img":
                EndText(parent, style);
                AddPicture(parent, element, style);
                break;
            case "tr":
                EndText(parent, style);
                AddRow(parent, element, Within(element, style));
                break;
            case var _ when IsBlock(element):
                EndText(parent, style);
                Fill(NewBlock(parent, element), element, Within(element, style));
                break;
            case var _ when view.ButtonTemplate is not null && IsButton(element):
                EndText(parent, style);
                AddButton(parent, element, style);
                break;
            default:
                Fill(parent, element, Within(element, style));
                break;
        }
    }

    /// <summary>Adds to the open text. Blanks of all kinds count as one, and as none where a line begins.</summary>
    void AddText(string data, HtmlStyle style)
    {
        // Once the limit is reached this yields an empty string; _letters can't pass MaxLetters,
        // so the length is never negative.
        data = data[..Math.Min(data.Length, MaxLetters - _letters)];
        _letters += data.Length;
        var piece = new StringBuilder();
        // Looks back into the text gathered so far, so "one " followed by a bold " two" gets a
        // single blank between the words.
        var afterBlank = _text.Length == 0 || _text[^1] is '\n' or ' ';
        foreach (var character in data)
        {
            var isBlank = character is ' ' or '\t' or '\r' or '\n';
            if (!isBlank || !afterBlank)
                piece.Append(isBlank ? ' ' : character);
            // A bracket of the page's own text must not begin one of the label's tags.
            if (character == '<')
                piece.Append('\u200B');
            afterBlank = isBlank;
        }
        // Each piece carries its complete set of tags, so the buffer is balanced after every call
        // and can be made into a label at any point.
        if (piece.Length > 0)
            _text.Append(style.Opening).Append(piece).Append(style.Closing);
    }

    /// <summary>Makes a label of the text gathered so far.</summary>
    void EndText(SceneObject parent, HtmlStyle style)
    {
        // The buffer is emptied even if nothing but blanks was in it, so that they don't begin the
        // next label.
        var text = _text.ToString().Trim(' ', '\n');
        _text.Clear();
        if (text.Length == 0)
            return;
        var thing = new SceneObject("Text", parent);
        thing.Place.Size = new Vector2(100, 10);
        var label = thing.Add<Label>();
        label.FontSize = view.FontSize;
        label.Alignment = (TextAnchor)style.Align;
        label.Text = text;
        label.Balanced = true;
        // Only tags from a style can match: AddText puts a zero-width space behind each bracket in
        // the page's own text.
        label.Touchable = text.Contains("<link=");
        // The width is left to the layout around the label; a block's column stretches it.
        thing.Add<FitContent>().Height = true;
    }

    static SceneObject NewBlock(SceneObject parent, IElement element)
    {
        var block = new SceneObject(element.LocalName, parent);
        block.Place.Size = new Vector2(100, 10);
        var column = AddColumn(block);
        var background = element.GetAttribute("bgcolor") ?? HtmlStyle.Declaration(element, "background-color");
        // Without a readable colour the block gets neither background nor padding. The attribute
        // goes before the style declaration.
        if (HtmlStyle.ColorOf(background) is not { } known || !Color.TryParse(known, out var color))
            return block;
        var image = block.Add<Image>();
        (image.Color, image.Plain, image.Touchable) = (color, true, false);
        column.Padding = new Vector4(8);
        return block;
    }

    /// <summary>
    /// Widths come from above through Stretch, heights from below through FitHeight.
    /// </summary>
    public static ColumnLayout AddColumn(SceneObject thing)
    {
        var column = thing.Add<ColumnLayout>();
        (column.Spacing, column.Stretch, column.FitHeight) = (BlockSpacing, true, true);
        return column;
    }

    void AddItem(SceneObject parent, IElement item, HtmlStyle style, string mark)
    {
        EndText(parent, style);
        // With no letters left the mark would be cut to nothing, EndText would make no label, and
        // Children[0] below would fail.
        if (_letters == MaxLetters)
            return;
        var row = new SceneObject("li", parent);
        AddRowLayout(row);
        AddText(mark, style);
        EndText(row, style);
        // The mark has no LayoutItem and so keeps this width, while the cell takes the rest: in a
        // row of 300, 34 and 266.
        row.Children[0].Place.Size = new Vector2(Indent, 10);
        AddCell(row, item, style);
    }

    void AddRow(SceneObject parent, IElement element, HtmlStyle style)
    {
        var row = new SceneObject("tr", parent);
        AddRowLayout(row).Spacing = BlockSpacing;
        // Takes child elements only, so loose text between the cells is left out.
        foreach (var cell in element.Children)
            AddCell(row, cell, style);
    }

    void AddCell(SceneObject row, IElement element, HtmlStyle style)
    {
        var cell = NewBlock(row, element);
        // Equal shares begin at width 0, so three cells in a row of 320 with two gaps of 10 get
        // 100 each.
        cell.Add<LayoutItem>().Share = 1;
        Fill(cell, element, Within(element, style));
        // Fill has closed the text of a "td" already, but not of an "li", which isn't a block.
        EndText(cell, style);
    }

    static RowLayout AddRowLayout(SceneObject thing)
    {
        thing.Place.Size = new Vector2(100, 10);
        var row = thing.Add<RowLayout>();
        row.FitHeight = true;
        return row;
    }

    static void AddRule(SceneObject parent)
    {
        var rule = new SceneObject("hr", parent);
        rule.Place.Size = new Vector2(100, 2);
        var image = rule.Add<Image>();
        (image.Color, image.Plain, image.Touchable) = (Label.Ink.WithAlpha(0.25f), true, false);
    }

    void AddPicture(SceneObject parent, IElement element, HtmlStyle style)
    {
        var picture = new SceneObject("Picture", NewFrame(parent, element, style));
        // Stays empty and disabled until HtmlPicture finds a picture with a width, then sizes and
        // enables it.
        picture.Place.Size = Vector2.Zero;
        var image = picture.Add<Image>();
        // Also finds the link of an element further out, which the style has carried down to here.
        var link = Within(element, style).Link;
        (image.Enabled, image.Touchable) = (false, link is not null);
        var sizer = picture.Add<HtmlPicture>();
        (sizer.Width, sizer.Link) = (element.GetAttribute("width") ?? HtmlStyle.Declaration(element, "width"), link);
        if (element.GetAttribute("src") is { Length: > 0 } address)
            HtmlView.LoadPicture(address, image);
    }

    void AddButton(SceneObject parent, IElement element, HtmlStyle style)
    {
        var text = element.LocalName == "input" ? element.GetAttribute("value") : element.TextContent;
        view.PlaceButton(element, text?.Trim() ?? "", NewFrame(parent, element, style));
    }

    /// <summary>Makes a place for something that keeps its own size.</summary>
    static SceneObject NewFrame(SceneObject parent, IElement element, HtmlStyle style)
    {
        // The column doesn't stretch, so its child keeps its size and is only aligned. HtmlPicture
        // reads the width of this frame as its room.
        var frame = new SceneObject(element.LocalName, parent);
        frame.Place.Size = new Vector2(100, 0);
        var column = frame.Add<ColumnLayout>();
        (column.FitHeight, column.Align) = (true, (TextAnchor)style.Align);
        return frame;
    }
}
