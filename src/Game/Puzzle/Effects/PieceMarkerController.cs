namespace Lumo;

/// <summary>The mark that a script puts over a piece: an arrow, a digit, or the unions that are still wanted.</summary>
public sealed class PieceMarkerController : Component
{
    /// <summary>Where the word stands among the combo's sprites, behind the ten digits.</summary>
    const int ComboLabel = 10;

    /// <summary>A mark reaches over the neighbours, whose kinds have orders of their own.</summary>
    const int OrderAbovePiece = 10;

    /// <summary>By type: the name of its sprites, which is also the trigger that brings it in.</summary>
    static readonly string[] Names = ["", "arrow1", "arrow2", "counter", "combo"];

    PieceMarkerType _type;

    public enum PieceMarkerType
    {
        NONE = 0,
        ARROW1 = 1,
        ARROW2 = 2,
        COUNTER = 3,
        COMBO = 4,
    }

    /// <summary>Its object holds the three sprites, and is hidden while there is no mark.</summary>
    public Animator Animator { get; set; } = null!;

    public SpriteRenderer Main { get; set; } = null!;

    public SpriteRenderer Sub1 { get; set; } = null!;

    public SpriteRenderer Sub2 { get; set; } = null!;

    public int Value { get; private set; }

    /// <summary>The sorting order of the piece that carries the mark.</summary>
    public int OrderInLayer
    {
        get => Main.SortingOrder - OrderAbovePiece;
        set => Main.SortingOrder = Sub1.SortingOrder = Sub2.SortingOrder = value + OrderAbovePiece;
    }

    static PuzzleManager Play => PuzzleManager.Inst!;

    public void SetMarker(PieceMarkerType type, int value)
    {
        var previous = _type;
        (_type, Value) = (type, value);
        if (!Enum.IsDefined(type))
            return;
        // A countdown that another mark has replaced must not come back with the next union.
        if (previous == PieceMarkerType.COMBO && type != previous)
            Play.Combo.UnsetOnAdd(OnAddCombo);
        Animator.Object.Active = type != PieceMarkerType.NONE;
        if (type == PieceMarkerType.NONE)
        {
            Show(main: null);
            return;
        }
        var name = Names[(int)type];
        if (type != previous)
            Animator.SetTrigger(name);
        ShowValue(Play.ResourceAdapter.Piece.MarkerSpriteDict[name]);
    }

    /// <summary>Counts the combo mark down; true once it has reached 0.</summary>
    public bool OnAddCombo(PuzzleComboController combo, int diff)
    {
        if (Value < 1)
            return false;
        SetMarker(PieceMarkerType.COMBO, Value - diff);
        return Value == 0;
    }

    void ShowValue(Sprite[] sprites)
    {
        switch (_type)
        {
            case PieceMarkerType.COUNTER:
                Value = Math.Clamp(Value, 0, 9);
                Show(sprites[Value]);
                break;
            case PieceMarkerType.COMBO:
                Value = Math.Clamp(Value, 0, 99);
                Show(sprites[ComboLabel], tens: sprites[Value / 10], units: sprites[Value % 10]);
                Play.Combo.SetOnAdd(OnAddCombo);
                break;
            default:
                Show(sprites[0]);
                break;
        }
    }

    void Show(Sprite? main, Sprite? tens = null, Sprite? units = null)
    {
        (Main.Sprite, Sub1.Sprite, Sub2.Sprite) = (main, tens, units);
        Sub1.Enabled = Sub2.Enabled = tens is not null;
    }
}
