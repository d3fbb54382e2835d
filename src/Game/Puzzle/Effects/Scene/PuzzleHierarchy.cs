namespace Lumo;

/// <summary>The objects of the puzzle scene that the play works with.</summary>
public sealed class PuzzleHierarchy : Component
{
    public Camera PuzzleCamera { get; set; } = null!;
    public SceneObject PiecePool { get; set; } = null!;
    public SceneObject Data { get; set; } = null!;
    public SceneObject Resource { get; set; } = null!;

    /// <summary>The root of the interface, which carries the counters and the other controllers.</summary>
    public SceneObject PuzzleUI { get; set; } = null!;
    public Image ImageHeader { get; set; } = null!;
    public Image ImageFooter { get; set; } = null!;
    public Image ImageBackFrame { get; set; } = null!;
    public Button ButtonActiveSkill { get; set; } = null!;
    public Image ImageRefresh { get; set; } = null!;

    /// <summary>Takes all touches while the board is closed.</summary>
    public SceneObject ScreenLock { get; set; } = null!;
    public SceneObject ScreenFront { get; set; } = null!;
    public SceneObject LastBonus { get; set; } = null!;
    public SceneObject ReadyGo { get; set; } = null!;
}
