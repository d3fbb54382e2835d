namespace Lumo;

/// <summary>An event's pieces and their rules.</summary>
public sealed class PuzzleEventPieceData
{
    public List<PieceProfile> ProfileList { get; } = [];
    public int MaxHP { get; set; }

    /// <summary>Ordinary pieces between two of these; negative if chance alone spaces them.</summary>
    public int MaxCountDown { get; set; }
}
