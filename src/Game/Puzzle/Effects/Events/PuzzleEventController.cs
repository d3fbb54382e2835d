namespace Lumo;

/// <summary>What an event adds to a play: pieces of its own, or a boss. Until it is built, every play is an ordinary one.</summary>
public sealed partial class PuzzleEventController : Component
{
    public PuzzleEventPieceData? EventPiece { get; private set; }
    public bool UseEventPiece { get; private set; }
    public bool CanCreateEventPiece { get; private set; }

    /// <summary>Seconds for which the event's pieces blink after a hit.</summary>
    public float FreezeTimeLeft { get; set; }

    public bool IsFreezeEventPiece => FreezeTimeLeft > 0;

    public void Init(PuzzleStartData.EventData eventData, IReadOnlyList<PieceProfile> eventPieceProfileList) =>
        NotBuilt.Warn();

    /// <summary>Told of every ordinary piece that comes in, with or without an event.</summary>
    public void CountDownEventPieceReload() { }

    public void ResetEventPieceReload() => NotBuilt.Warn();
}
