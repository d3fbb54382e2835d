using System.Globalization;
using System.Numerics;

namespace Lumo;

/// <summary>
/// The fever. Growing chains fill its gauge; while it runs, the score gathers in a box of its own, whose counter this
/// is, and is poured into the play's score afterwards.
/// </summary>
public sealed partial class PuzzleFeverController : BasePuzzleValueController
{
    public Animator AnimatorFever { get; set; } = null!;

    public Animator AnimatorFeverEffect { get; set; } = null!;

    public Animator AnimatorScore { get; set; } = null!;

    /// <summary>The frame around the board, whose colours go round once a second.</summary>
    public Renderer HueShiftFrame { get; set; } = null!;

    public int FeverCount { get; set; }

    public bool IsFever { get; set; } = default!;

    public void Init() { }

    /// <summary>Shows before the start that the play will begin with a fever.</summary>
    public void PrepareBoost() { }

    /// <summary>A group of so many bombs has changed.</summary>
    public void TryOpenFever(int feverPower) { }

    public void OpenFever(bool isTimeAdd) { }

    public void CloseFever() { }

    public override void Add(long value) { }

    /// <summary>Closes the box, and pours what it holds into the score.</summary>
    public void ApplyScore() { }

    /// <summary>Has the fever's decoration make room for a skill's backdrop, or come back.</summary>
    public void SetEffectAtSkill(bool atSkill) { }
}
