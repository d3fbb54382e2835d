namespace Lumo;

/// <summary>The mark that a script puts over a piece: an arrow, a digit, or the unions that are still wanted.</summary>
public sealed class PieceMarkerController : Component
{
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

    public int OrderInLayer { get; set; } = default!;

    public void SetMarker(PieceMarkerType type, int value) { }

    /// <summary>Counts the combo mark down; true once it has reached 0.</summary>
    public bool OnAddCombo(PuzzleComboController combo, int diff) => default!;
}
