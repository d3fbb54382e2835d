using System.Globalization;
using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>
/// A field of one or more lines that the player types into. A tap begins the edit; Enter or a tap elsewhere ends it.
/// </summary>
public class TextField : Control
{
    const float BlinkTime = 0.5f;
    const float CaretWidth = 3;

    string _text = "";
    string _textBefore = "";
    int _caret;
    int _lastPress;
    double _lastEdit;
    Label? _label;
    Image? _caretImage;

    /// <summary>Told of each new text.</summary>
    public Listeners<string> Changed { get; } = new();

    /// <summary>Told of the text when an edit has ended.</summary>
    public Listeners<string> Finished { get; } = new();

    public string Text
    {
        get => _text;
        set
        {
            value ??= "";
            _caret = Math.Min(_caret, value.Length);
            if (_text == value)
                return;
            _text = value;
            Show();
            Changed.Call(value);
        }
    }

    /// <summary>Shows the text.</summary>
    public Label? Label
    {
        get => _label;
        set
        {
            _label = value;
            Show();
        }
    }

    /// <summary>Seen only while there is no text.</summary>
    public Graphic? Placeholder { get; set; }

    public TextKind Kind { get; set; }

    /// <summary>The most characters that fit in; 0 is no limit.</summary>
    public int MaxLength { get; set; }

    public bool IsEditing { get; private set; }

    public void BeginEdit()
    {
        if (IsEditing || !IsUsable)
            return;
        IsEditing = true;
        (_textBefore, _caret) = (_text, _text.Length);
        Show();
    }

    public void EndEdit()
    {
        if (!IsEditing)
            return;
        IsEditing = false;
        Show();
        Finished.Call(_text);
    }

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        _lastPress = Time.FrameCount;
    }

    public override void OnPointerClick(Pointer pointer)
    {
        base.OnPointerClick(pointer);
        BeginEdit();
        if (IsEditing && _label.Exists())
            MoveCaret(IndexOf(_label.NearestTo(pointer.PointIn(_label.Place))));
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        Show();
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        EndEdit();
    }

    protected internal override void OnUpdate()
    {
        if (!IsEditing)
            return;
        if (_lastPress != Time.FrameCount && Pointers.HasNewPress)
        {
            EndEdit();
            return;
        }
        if (Input.TypedText.Length > 0)
            Insert(Input.TypedText);
        foreach (var key in Input.Keys)
        {
            if (IsEditing)
                Take(key);
        }
        _caretImage.OrNone()?.Enabled = IsEditing && (Time.RealNow - _lastEdit) % (2 * BlinkTime) < BlinkTime;
    }

    void Take(Key key)
    {
        switch (key)
        {
            case Key.Backspace when _caret > 0:
                Replace(Before(_caret), _caret, "");
                break;
            case Key.Delete when _caret < _text.Length:
                Replace(_caret, After(_caret), "");
                break;
            case Key.Left:
                MoveCaret(Before(_caret));
                break;
            case Key.Right:
                MoveCaret(After(_caret));
                break;
            case Key.Home:
                MoveCaret(0);
                break;
            case Key.End:
                MoveCaret(_text.Length);
                break;
            case Key.Enter:
                EndEdit();
                break;
            case Key.Escape:
                Text = _textBefore;
                EndEdit();
                break;
        }
    }

    /// <summary>Writes what is allowed of a text at the caret.</summary>
    void Insert(string typed)
    {
        foreach (var character in typed.EnumerateRunes())
        {
            var isFull = MaxLength > 0 && _text.EnumerateRunes().Count() >= MaxLength;
            if (!isFull && Accepts(character))
                Replace(_caret, _caret, character.ToString());
        }
    }

    bool Accepts(Rune character) =>
        character.Value switch
        {
            _ when Rune.IsControl(character) => false,
            _ when Kind == TextKind.Any => true,
            '-' => _caret == 0 && !_text.StartsWith('-'),
            '.' => Kind == TextKind.Decimal && !_text.Contains('.'),
            var digit => digit is >= '0' and <= '9',
        };

    void Replace(int start, int end, string text)
    {
        _caret = start + text.Length;
        Text = _text[..start] + text + _text[end..];
        MoveCaret(_caret);
    }

    void MoveCaret(int index)
    {
        _caret = index;
        _lastEdit = Time.RealNow;
        ShowCaret();
    }

    // What is seen as one letter may be several characters; the caret never stands between them.
    int Before(int index)
    {
        var start = 0;
        for (var next = 0; next < index; next = After(next))
            start = next;
        return start;
    }

    int After(int index) => index + StringInfo.GetNextTextElementLength(_text, index);

    int IndexOf(int letter)
    {
        var index = 0;
        while (index < _text.Length && LettersBefore(index) < letter)
            index = After(index);
        return index;
    }

    /// <summary>How many letters of the label stand before a place in the text.</summary>
    int LettersBefore(int index) => _text[..index].EnumerateRunes().Count(TagReader.IsLetter);

    void Show()
    {
        Placeholder.OrNone()?.Enabled = _text.Length == 0 && !IsEditing;
        if (!_label.Exists())
            return;
        (_label.Tags, _label.Text) = (false, _text);
        ShowCaret();
    }

    void ShowCaret()
    {
        if (!_label.Exists())
            return;
        if (IsEditing)
            _caretImage ??= new SceneObject("Caret", _label.Object).Add<Image>();
        if (!_caretImage.Exists())
            return;
        _caretImage.Enabled = IsEditing;
        (_caretImage.Plain, _caretImage.Touchable) = (true, false);
        _caretImage.Color = _label.Color;
        _caretImage.Place.Size = new Vector2(CaretWidth, _label.FontSize * 1.1f);
        var at = _label.PlaceOf(LettersBefore(_caret));
        _caretImage.Place.LocalPosition = new Vector3(at + new Vector2(0, _label.FontSize * 0.36f), 0);
    }
}
