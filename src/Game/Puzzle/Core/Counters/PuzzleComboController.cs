using System.Globalization;
using System.Numerics;

namespace Lumo;

/// <summary>Counts unions that follow each other quickly. The combo lapses when the player dawdles or misses.</summary>
public sealed class PuzzleComboController : Component
{
    /// <summary>Told by how much the combo has grown; answers true when it wants to hear no more.</summary>
    public delegate bool OnAddAction(PuzzleComboController combo, int diff);

    /// <summary>What pops with each union.</summary>
    public Place Root { get; set; } = null!;

    public SpriteFontController TextCombo { get; set; } = null!;

    public Image ImageLabel { get; set; } = null!;

    public bool IsPause { get; set; }

    public int Value { get; set; } = default!;

    public float Alpha { get; set; } = default!;

    public int TotalComboCount { get; set; }

    public int MaxComboCount { get; set; }

    /// <summary>How many combos were begun.</summary>
    public int FirstComboCount { get; set; }

    public float AverageComboCount { get; set; } = default!;

    /// <summary>The seconds that a combo of the present length lasts.</summary>
    public float MaxTimeLeft { get; set; } = default!;

    public void Init() { }

    public void Reset() { }

    /// <summary>A union has finished.</summary>
    public void Add() { }

    /// <summary>A tap has gathered too few. Each miss in a row costs a larger share of the time.</summary>
    public void Miss() { }

    /// <summary>Keeps a running combo alive while the player can only watch a chain.</summary>
    public void SetExplodeBonusTime(float time) { }

    public void SetOnAdd(OnAddAction action) { }

    public void UnsetOnAdd(OnAddAction action) { }
}
