namespace Lumo;

/// <summary>The objects of the puzzle scene that the play works with.</summary>
public sealed class PuzzleHierarchy : Component
{
    /// <summary>Carries the <see cref="PuzzleShakeController"/>.</summary>
    public Camera PuzzleCamera { get; set; } = null!;

    /// <summary>The parent of all pieces.</summary>
    public SceneObject PiecePool { get; set; } = null!;

    public SceneObject Data { get; set; } = null!;

    public SceneObject Resource { get; set; } = null!;

    /// <summary>Carries the counters and the other controllers, and holds the canvases.</summary>
    public SceneObject PuzzleUI { get; set; } = null!;

    /// <summary>Where a boss stands.</summary>
    public Image ImageHeader { get; set; } = null!;

    /// <summary>Where the leader and the shields' panel stand.</summary>
    public Image ImageFooter { get; set; } = null!;

    /// <summary>The sky with the board in it.</summary>
    public Image ImageBackFrame { get; set; } = null!;

    public Button ButtonActiveSkill { get; set; } = null!;

    /// <summary>Fills while the refresh button recovers.</summary>
    public Image ImageRefresh { get; set; } = null!;

    /// <summary>Shades the screen and takes all touches while the board is closed.</summary>
    public SceneObject ScreenLock { get; set; } = null!;

    /// <summary>Its animator arranges the counters for "boss", "multi" and "tutorial".</summary>
    public SceneObject ScreenFront { get; set; } = null!;

    public SceneObject LastBonus { get; set; } = null!;

    public SceneObject ReadyGo { get; set; } = null!;
}
