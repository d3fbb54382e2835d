using System.Numerics;

namespace Lumo;

/// <summary>A short text of decorated letters: one sprite a character, each in a slot of its own width.</summary>
public class SpriteFontController : Component
{
    readonly List<SpriteRenderer> _fontRenderers = [];
    SpriteFontMap? _fontMap;
    string _text = "";
    int _sortingOrder;
    Color _color = Color.White;
    bool _isUpdated = true;

    public enum TextAlign
    {
        LEFT = 0,
        CENTER_FROM_LEFT = 1,
        CENTER_FROM_RIGHT = 2,
        RIGHT = 3,
    }

    public SpriteFontBinder? FontBinder { get; set; }

    public string FontName { get; set; } = "";

    /// <summary>How many slots there are.</summary>
    public int ExpandCount { get; set; } = 5;

    /// <summary>The slots' widths, over and over again.</summary>
    public float[] FontWidth { get; set; } = [0.5f];

    public TextAlign Align { get; set; } = TextAlign.CENTER_FROM_LEFT;

    /// <summary>What the glyphs are copied from; plain sprites if there is none.</summary>
    public Template? GlyphTemplate { get; set; }

    public virtual string Text
    {
        get => _text;
        set => (_text, _isUpdated) = (value, true);
    }

    public virtual int SortingOrder
    {
        get => _fontRenderers.Count > 0 ? _sortingOrder : 0;
        set
        {
            _sortingOrder = value;
            foreach (var glyph in _fontRenderers)
                glyph.SortingOrder = value;
        }
    }

    public virtual Color Color
    {
        get => _color;
        set
        {
            _color = value;
            foreach (var glyph in _fontRenderers)
                glyph.Color = value;
        }
    }

    bool IsFromRight => Align is TextAlign.CENTER_FROM_RIGHT or TextAlign.RIGHT;

    public virtual void Resize(int size)
    {
        if (size == ExpandCount)
            return;
        ExpandCount = size;
        DestroyFontObject();
        CreateFontObject();
    }

    /// <summary>Makes the slots, side by side around the middle.</summary>
    public virtual void CreateFontObject()
    {
        // Seen from the right, the pattern of widths has to end with its last one.
        var offset = IsFromRight ? (FontWidth.Length - ExpandCount % FontWidth.Length) % FontWidth.Length : 0;
        var x = 0f;
        for (var i = 0; i < ExpandCount; i++)
            x -= WidthOf(i) / 2;
        for (var i = 0; i < ExpandCount; i++)
        {
            var width = WidthOf(i + offset);
            var glyph = GlyphTemplate?.Create(Object) ?? new SceneObject("Glyph", Object);
            glyph.Place.LocalPosition = new Vector3(x + width / 2, 0, 0);
            var renderer = glyph.GetOrAdd<SpriteRenderer>();
            (renderer.SortingOrder, renderer.Color) = (_sortingOrder, _color);
            _fontRenderers.Add(renderer);
            x += width;
        }
        _isUpdated = true;
    }

    public virtual void DestroyFontObject()
    {
        _fontRenderers.ForEach(static glyph => glyph.Object.Destroy());
        _fontRenderers.Clear();
    }

    protected override void OnCreate()
    {
        _fontMap = FontBinder?.GetFontMap(FontName);
        CreateFontObject();
    }

    protected override void OnEnable() => _isUpdated = true;

    protected override void OnUpdate()
    {
        if (!_isUpdated || _fontMap is null)
            return;
        _isUpdated = false;
        var start = IsFromRight ? Math.Max(0, _fontRenderers.Count - _text.Length) : 0;
        var last = -1;
        for (var slot = 0; slot < _fontRenderers.Count; slot++)
        {
            var index = slot - start;
            var isShown = index >= 0 && index < _text.Length;
            _fontRenderers[slot].Sprite = isShown ? _fontMap.GetSprite(_text[index]) : null;
            if (isShown)
                last = slot;
        }
        Center(start, last);
    }

    /// <summary>Moves everything so that what is shown has its middle at the parent's origin.</summary>
    void Center(int start, int last)
    {
        var isCentred = last >= 0 && Align is TextAlign.CENTER_FROM_LEFT or TextAlign.CENTER_FROM_RIGHT;
        var middle = isCentred
            ? (_fontRenderers[start].Place.LocalPosition.X + _fontRenderers[last].Place.LocalPosition.X) / 2
            : 0;
        Place.LocalPosition = new Vector3(-middle, 0, 0);
    }

    float WidthOf(int slot) => FontWidth[slot % FontWidth.Length];
}
