using static Lumo.PuzzleManager;

namespace Lumo;

// Tapping with sense: unions first, then chains, then items, and a refresh when no union is left.
public sealed partial class DebugRandomTapController
{
    /// <summary>With more bombs than this on the board, an item is tapped before anything else.</summary>
    const int ManyBombs = 15;

    // Seconds.
    const float UnionRest = 0.2f;
    const float RefreshDelay = 0.5f;
    const float RefreshRest = 3;
    const float IdleRest = 0.1f;

    /// <summary>The play's last seconds, in which bombs are left for the last bonus.</summary>
    const float LastSeconds = 2;

    // What is left of each rest, and of the delay before a refresh that is due.
    float _aiInterval;
    float _aiUnionInterval;
    float _aiRefreshInterval;
    float _aiRefreshCountDown;

    /// <summary>The time since the last tap's turn.</summary>
    float _aiDeltaTime;

    static List<PiecePlaceKey> Find(TargetPieceType type) => Play.DrawLotsPieceList(type, count: 0);

    /// <returns>False if the list is empty.</returns>
    static bool TapOneInList(List<PiecePlaceKey> places)
    {
        if (places.Count == 0)
            return false;
        if (Play.FindPiece(places[Luck.Rules.Next(places.Count)]) is { } piece)
            TapPiece(piece);
        return true;
    }

    void TapPieceAsAI()
    {
        (var passed, _aiDeltaTime) = (_aiDeltaTime, 0);
        _aiInterval -= passed;
        _aiUnionInterval -= passed;
        _aiRefreshInterval -= passed;
        if (_aiRefreshCountDown > 0)
            CountDownToRefresh(passed);
        else if (_aiInterval <= 0)
            TapBestTarget();
    }

    void CountDownToRefresh(float passed)
    {
        _aiRefreshCountDown -= passed;
        if (_aiRefreshCountDown > 0)
            return;
        Play.OnRefreshButton();
        (_aiUnionInterval, _aiRefreshInterval) = (UnionRest, RefreshRest);
    }

    void TapBestTarget()
    {
        if (Find(TargetPieceType.BOMB).Count > ManyBombs)
            TapOneInList(Find(TargetPieceType.EXTRA_ITEM));
        if (TapOneInList(Find(TargetPieceType.UNION_CORE)))
            _aiUnionInterval = UnionRest;
        else if (_aiRefreshInterval <= 0)
            _aiRefreshCountDown = RefreshDelay;
        else if (Play.GameTime.Value > LastSeconds && Find(TargetPieceType.BOMB_GROUP_TRIGGER) is [_, ..] triggers)
        {
            if (_aiUnionInterval < 0)
                TapOneInList(triggers);
        }
        else if (!TapOneInList(Find(TargetPieceType.EXTRA_ITEM)))
            _aiInterval = IdleRest;
    }
}
