using static Lumo.AppDefine;

namespace Lumo;

/// <summary>What an event adds to a play: pieces of its own, or a boss. Without <see cref="Init"/> it adds nothing.</summary>
public sealed partial class PuzzleEventController : Component
{
    /// <summary>The first of the event's pieces comes after at most so many ordinary ones.</summary>
    const int LongestFirstWait = 49;

    /// <summary>Ordinary pieces that have to fall before the next of the event's may.</summary>
    int _eventPieceCountDown;

    public GameEventType EventType { get; private set; }
    public bool IsEvent => EventType != GameEventType.NONE;
    public PuzzleEventPieceData EventPiece { get; private set; } = new();
    public bool UseEventPiece { get; private set; }

    /// <summary>Seconds for which the event's pieces blink after a hit.</summary>
    public float FreezeTimeLeft { get; set; }

    public bool IsFreezeEventPiece => FreezeTimeLeft > 0;

    public bool CanCreateEventPiece =>
        UseEventPiece
        && _eventPieceCountDown < 1
        && EventPiece.Made < EventPiece.MaxCreateCount
        && EventPiece.HasRoomOnBoard;

    public void Init(PuzzleStartData.EventData eventData, IReadOnlyList<PieceProfile> eventPieceProfileList)
    {
        EventType = eventData.EventType;
        EventPiece = new()
        {
            ProfileList = [.. eventPieceProfileList],
            MaxHP = eventData.EventCharacterHP,
            MaxCountDown = eventData.EventCharacterReload,
            MaxCreateCount = eventData.EventCharacterMax,
            MaxDisplayCount = eventData.EventCharacterDisplayMax,
        };
        _eventPieceCountDown = Luck.Rules.Next(1, LongestFirstWait + 1);
        UseEventPiece =
            eventPieceProfileList.Count > 0
            && EventType is GameEventType.MAP or GameEventType.GAUGE or GameEventType.BOSS;
    }

    /// <summary>Told of every ordinary piece that comes in. It counts only while the board has room for one more.</summary>
    public void CountDownEventPieceReload()
    {
        if (UseEventPiece && _eventPieceCountDown >= 0 && EventPiece.HasRoomOnBoard)
            _eventPieceCountDown--;
    }

    public void ResetEventPieceReload()
    {
        if (UseEventPiece)
            _eventPieceCountDown = EventPiece.MaxCountDown;
    }

    protected override void OnUpdate()
    {
        if (!IsPause && IsFreezeEventPiece)
            FreezeTimeLeft -= Time.Delta;
    }
}
