namespace Lumo;

/// <summary>The pictures behind the board.</summary>
public sealed class PuzzleResource : Component
{
    /// <summary>Morning, evening and night.</summary>
    public Sprite[] BackFrameList { get; set; } = [];
}
