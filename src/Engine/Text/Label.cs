using System.Numerics;

namespace Engine;

/// <summary>
/// Draws text. Tags change its look midway: <c>&lt;b&gt;</c>, <c>&lt;i&gt;</c>, <c>&lt;size=20&gt;</c> and
/// <c>&lt;color=#rrggbbaa&gt;</c>; <c>&lt;link=address&gt;</c> is for <see cref="LinkAt"/>. Each needs its end.
/// </summary>
public partial class Label : Graphic
{
    public static readonly Color Ink = new Color32(0x5a, 0x3b, 0x52);

    static readonly TextFlow Flow = new();

    /// <summary>
    /// The fonts start opening with the first label: that takes longer than a frame, and labels are mostly made before
    /// they show.
    /// </summary>
    static readonly Task FontsOpening = Fonts.OpenAsync();

    string _text = "";
    float _fontSize = 28;
    bool _bold;
    bool _italic;
    TextAnchor _alignment = TextAnchor.MiddleCenter;
    float _lineSpacing = 1;
    bool _wrap = true;
    bool _balanced;
    bool _cut;
    bool _bestFit;
    float _minSize = 10;
    bool _tags = true;
    float _outline;
    Color? _outlineColor;
    Vector2 _shadow;
    Color _shadowColor = new(0, 0, 0, 0.5f);

    GlyphPage? _page;
    float _builtDensity;
    Color _builtInk;
    float? _preferredWidth;
    float? _preferredHeight;
    float _preferredAt;
    readonly PixelGrid _grid = new();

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

    /// <summary>
    /// Leaves no word or two alone on the last line, which centred texts never do. Not for a text that grows while it is
    /// read or written: its lines would shift.
    /// </summary>
    public bool Balanced
    {
        get => _balanced;
        set => Change(ref _balanced, value);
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

    /// <summary>Unless it is set, the ink that goes with the sprite on which the label lies.</summary>
    public Color OutlineColor
    {
        get => _outlineColor ?? GroundInk;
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

    /// <summary>The address behind the letter at a point in the place's own space, or none.</summary>
    public string? LinkAt(Vector2 point)
    {
        Lay();
        var letters = Flow.Letters;
        var places = Flow.Places;
        for (var i = 0; i < places.Length && i < letters.Length; i++)
        {
            var (letter, size) = (letters[i], letters[i].Size * Flow.Scale);
            var area = new Rect(places[i].X, places[i].Y - size * 0.3f, letter.Shape.Width * size, size * 1.4f);
            if (letter.Style.Link is { } link && area.Contains(point))
                return link;
        }
        return null;
    }

    /// <summary>Where the baseline stands before a letter, counted from 0, or behind the last one.</summary>
    internal Vector2 PlaceOf(int letter)
    {
        Lay();
        return Flow.Places[Math.Min(letter, Flow.Places.Length - 1)];
    }

    /// <summary>The gap between letters that is nearest to a point.</summary>
    internal int NearestTo(Vector2 point)
    {
        Lay();
        var (nearest, least) = (0, float.PositiveInfinity);
        for (var i = 0; i < Flow.Places.Length; i++)
        {
            var way = Flow.Places[i] + new Vector2(0, _fontSize / 3) - point;
            // The nearest line wins, then the nearest place in it.
            var distance = MathF.Round(MathF.Abs(way.Y) / _fontSize) * 10_000 + MathF.Abs(way.X);
            if (distance < least)
                (nearest, least) = (i, distance);
        }
        return nearest;
    }

    protected override Texture? Texture => _page?.Texture;

    protected override Matrix4x4 DrawnAt => _grid.Align(this);

    protected override bool IsOutdated => _builtDensity != Screen.Density || _isCaption && _builtInk != OutlineColor;

    protected override void SizeChanged()
    {
        (_preferredWidth, _preferredHeight) = (null, null);
        base.SizeChanged();
    }

    protected override void Build(MeshData mesh)
    {
        (_builtDensity, _builtInk) = (Screen.Density, OutlineColor);
        if (_text.Length == 0)
            return;
        Lay();
        _page = GlyphPage.Current;
        if (AddLayers(mesh, _page))
            return;
        mesh.Clear();
        _page = GlyphPage.Turn();
        AddLayers(mesh, _page);
    }

    bool AddLayers(MeshData mesh, GlyphPage page) =>
        (_shadow == Vector2.Zero || TextMesh.Add(mesh, page, Flow, Color, new(_shadow, _outline, _shadowColor)))
        && (_outline <= 0 || TextMesh.Add(mesh, page, Flow, Color, new(Vector2.Zero, _outline, OutlineColor)))
        && (!_isCaption || AddCaptionLine(mesh, page))
        && TextMesh.Add(mesh, page, Flow, Color, default);

    float WrapWidth(float width) => _wrap && width > 0 ? width : float.PositiveInfinity;

    void Read() => Flow.Read(_text, new LetterStyle(_fontSize, _bold, _italic), _tags);

    void Measure(float width)
    {
        Read();
        Flow.Break(width, _lineSpacing);
    }

    /// <summary>Gives all letters their places in the rectangle.</summary>
    void Lay()
    {
        var room = Place.Rect;
        Read();
        Flow.Break(WrapWidth(room.Width), _lineSpacing);
        if (_bestFit && !Fits(room))
            Fit(room);
        if (_wrap && (int)_alignment % 3 == 1)
            Flow.Balance();
        else if (_wrap && _balanced)
            Flow.FillEnd();
        Flow.Arrange(room, _alignment, _cut);
    }

    /// <summary>Finds the largest scale at which everything fits, by bisection.</summary>
    void Fit(Rect room)
    {
        var (small, large) = (MathF.Min(1, _minSize / _fontSize), 1f);
        for (var i = 0; i < 7; i++)
        {
            var middle = (small + large) / 2;
            Flow.Break(WrapWidth(room.Width), _lineSpacing, middle);
            if (Fits(room))
                small = middle;
            else
                large = middle;
        }
        Flow.Break(WrapWidth(room.Width), _lineSpacing, small);
    }

    /// <summary>The space above the first line and below the last need not fit.</summary>
    bool Fits(Rect room)
    {
        var height = Flow.Height - (TextFlow.LineHeight - 1) * _fontSize * Flow.Scale;
        return Flow.Width <= room.Width + 0.02f && height <= room.Height + 0.02f;
    }
}
