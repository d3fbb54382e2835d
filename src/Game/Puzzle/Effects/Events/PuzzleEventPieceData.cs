namespace Lumo;

/// <summary>An event's pieces and their rules.</summary>
public sealed class PuzzleEventPieceData
{
    public List<PieceProfile> ProfileList { get; init; } = [];

    /// <summary>The blasts that one takes.</summary>
    public int MaxHP { get; init; }

    /// <summary>Ordinary pieces between two of these; negative if chance alone spaces them.</summary>
    public int MaxCountDown { get; init; }

    /// <summary>The most in a play, and on the board at once.</summary>
    public int MaxCreateCount { get; init; }
    public int MaxDisplayCount { get; init; }

    public int Made => ProfileList.Sum(static kind => kind.CreateCountByCharge);
    public bool HasRoomOnBoard => Made - ProfileList.Sum(static kind => kind.SparkPieceCount) < MaxDisplayCount;
}
