using System.Numerics;

namespace Engine;

/// <summary>
/// Draws text. Tags change its look midway: <c>&lt;b&gt;</c>, <c>&lt;i&gt;</c>, <c>&lt;size=20&gt;</c> and
/// <c>&lt;color=#rrggbbaa&gt;</c>.
/// </summary>
public class Label : Graphic
{
    public static readonly Color Ink = new Color32(0x5a, 0x3b, 0x52);

    static readonly TextFlow Flow = new();

    string _text = "";
    float _fontSize = 28;
    bool _bold;
    bool _italic;
    TextAnchor _alignment = TextAnchor.MiddleCentre;
    float _lineSpacing = 1;
    bool _wrap = true;
    bool _cut;
    bool _bestFit;
    float _minSize = 10;
    bool _tags = true;
    float _outline;
    Color _outlineColor = Ink;
    Vector2 _shadow;
    Color _shadowColor = new(0, 0, 0, 0.5f);

    GlyphPage? _page;
    float _builtDensity;
    float? _preferredWidth;
    float? _preferredHeight;
    float _preferredAt;

    public Label() => Color = Ink;

    public string Text
    {
        get => _text;
        set => ChangeSize(ref _text, value ?? "");
    }

    public float FontSize
    {
        get => _fontSize;
        set => ChangeSize(ref _fontSize, value);
    }

    public bool Bold
    {
        get => _bold;
        set => ChangeSize(ref _bold, value);
    }

    public bool Italic
    {
        get => _italic;
        set => Change(ref _italic, value);
    }

    public TextAnchor Alignment
    {
        get => _alignment;
        set => Change(ref _alignment, value);
    }

    /// <summary>The distance between lines as a multiple of the usual one.</summary>
    public float LineSpacing
    {
        get => _lineSpacing;
        set => ChangeSize(ref _lineSpacing, value);
    }

    /// <summary>Breaks lines at the rectangle's edge instead of running over it.</summary>
    public bool Wrap
    {
        get => _wrap;
        set => ChangeSize(ref _wrap, value);
    }

    /// <summary>Leaves out lines that don't fit the rectangle's height.</summary>
    public bool Cut
    {
        get => _cut;
        set => Change(ref _cut, value);
    }

    /// <summary>Makes the text smaller, down to <see cref="MinSize"/>, until it fits the rectangle.</summary>
    public bool BestFit
    {
        get => _bestFit;
        set => Change(ref _bestFit, value);
    }

    public float MinSize
    {
        get => _minSize;
        set => Change(ref _minSize, value);
    }

    /// <summary>Whether tags in the text have their meaning. What players write themselves is shown as it is.</summary>
    public bool Tags
    {
        get => _tags;
        set => ChangeSize(ref _tags, value);
    }

    /// <summary>The thickness of the line around each letter; 0 is none.</summary>
    public float Outline
    {
        get => _outline;
        set => Change(ref _outline, value);
    }

    public Color OutlineColor
    {
        get => _outlineColor;
        set => Change(ref _outlineColor, value);
    }

    /// <summary>How far the shadow lies from the text; 0 is none.</summary>
    public Vector2 Shadow
    {
        get => _shadow;
        set => Change(ref _shadow, value);
    }

    public Color ShadowColor
    {
        get => _shadowColor;
        set => Change(ref _shadowColor, value);
    }

    /// <summary>The width of the text without any wrapping.</summary>
    public override float PreferredWidth
    {
        get
        {
            if (_preferredWidth is { } known)
                return known;
            Measure(float.PositiveInfinity);
            _preferredWidth = Flow.Width;
            return Flow.Width;
        }
    }

    /// <summary>The height of the text as it breaks at the present width.</summary>
    public override float PreferredHeight
    {
        get
        {
            var width = WrapWidth(Place.Size.X);
            if (_preferredHeight is { } known && width == _preferredAt)
                return known;
            Measure(width);
            (_preferredHeight, _preferredAt) = (Flow.Height, width);
            return Flow.Height;
        }
    }

    protected override Texture? Texture => _page?.Texture;

    protected override bool IsOutdated => _builtDensity != Screen.Density;

    protected override void SizeChanged()
    {
        (_preferredWidth, _preferredHeight) = (null, null);
        base.SizeChanged();
    }

    protected override void Build(MeshData mesh)
    {
        _builtDensity = Screen.Density;
        if (_text.Length == 0)
            return;
        Flow.Read(_text, Style, _tags);
        var room = Place.Rect;
        var scale = _bestFit ? Fit(room) : 1;
        Flow.Break(WrapWidth(room.Width) / scale, _lineSpacing);
        var (lines, height) = Visible(room.Height / scale);
        var text = new TextMesh(Flow, room, _alignment, scale, _lineSpacing, Color);
        _page = GlyphPage.Current;
        if (AddLayers(mesh, text, lines, height * scale))
            return;
        GlyphPage.Turn();
        _page = GlyphPage.Current;
        mesh.Clear();
        AddLayers(mesh, text, lines, height * scale);
    }

    LetterStyle Style => new(_fontSize, _bold, _italic);

    float WrapWidth(float width) => _wrap && width > 0 ? width : float.PositiveInfinity;

    void Measure(float width)
    {
        Flow.Read(_text, Style, _tags);
        Flow.Break(width, _lineSpacing);
    }

    /// <summary>The largest scale at which everything fits, found by halving.</summary>
    float Fit(Rect room)
    {
        if (Fits(room, 1))
            return 1;
        var (small, large) = (MathF.Min(1, _minSize / _fontSize), 1f);
        for (var i = 0; i < 7; i++)
        {
            var middle = (small + large) / 2;
            if (Fits(room, middle))
                small = middle;
            else
                large = middle;
        }
        return small;
    }

    bool Fits(Rect room, float scale)
    {
        Flow.Break(WrapWidth(room.Width) / scale, _lineSpacing);
        // The space above the first line and below the last is not needed.
        var height = Flow.Height - (TextFlow.LineHeight - 1) * _fontSize;
        return Flow.Width * scale <= room.Width + 0.01f && height * scale <= room.Height + 0.01f;
    }

    /// <summary>How many lines are shown, and how high they are together.</summary>
    (int Count, float Height) Visible(float room)
    {
        if (!_cut || Flow.Height <= room)
            return (Flow.Lines.Length, Flow.Height);
        var (count, height) = (0, 0f);
        foreach (var line in Flow.Lines)
        {
            var next = height + line.Size * TextFlow.LineHeight * _lineSpacing;
            if (next > room + 0.01f && count > 0)
                break;
            (count, height) = (count + 1, next);
        }
        return (count, height);
    }

    bool AddLayers(MeshData mesh, TextMesh text, int lines, float height)
    {
        if (_shadow != Vector2.Zero && !text.Add(mesh, _page!, new(_shadow, _outline, _shadowColor), lines, height))
            return false;
        if (_outline > 0 && !text.Add(mesh, _page!, new(Vector2.Zero, _outline, _outlineColor), lines, height))
            return false;
        return text.Add(mesh, _page!, new(Vector2.Zero, 0, null), lines, height);
    }
}
