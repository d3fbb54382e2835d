using System.Numerics;

namespace Lumo;

// Sliding into a place and gathering into a core, from point to point in physics steps.
public sealed partial class PieceController
{
    readonly List<Vector3> _relays = [];

    /// <summary>The index of the point that the piece is heading for.</summary>
    int _relayProgress;
    MoveType _moveType;
    Vector3 _moveDirection;

    /// <summary>What is left of the way to that point.</summary>
    float _moveDistance;
    float _moveSpeed;

    public enum MoveType
    {
        UNKNOWN = 0,
        UNION = 1,
        SLIDE = 2,
    }

    public bool IsMoving { get; private set; }

    /// <summary>Sets off along some points. The piece counts as standing at <paramref name="key"/> from now on.</summary>
    public void Move(ReadOnlySpan<Vector3> relays, float speed, MoveType type, PiecePlaceKey key)
    {
        (IsMoving, Status.LastPlaceKey) = (true, key);
        _relays.Clear();
        _relays.AddRange(relays);
        (_relayProgress, _moveType, _moveSpeed) = (0, type, speed);
        if (type == MoveType.UNION)
            CancelShield();
        HeadForNextRelay();
        OnMoveUpdate();
    }

    /// <summary>Moves on by one physics step.</summary>
    public void OnMoveUpdate()
    {
        if (!IsMoving)
            return;
        var step = Time.Step * _moveSpeed;
        _moveDistance -= step;
        if (_moveDistance > 0)
            Place.LocalPosition += _moveDirection * step;
        else
            HeadForNextRelay();
    }

    void HeadForNextRelay()
    {
        var reached = _relays[_relayProgress++];
        Place.LocalPosition = reached;
        if (_relayProgress == _relays.Count)
        {
            Arrive();
            return;
        }
        var way = _relays[_relayProgress] - reached;
        (_moveDirection, _moveDistance) = (Vector3.Normalize(way), way.Length());
        if (_moveType == MoveType.UNION && _relayProgress > 1)
            _moveSpeed = Math.Min(_moveSpeed * Play.Settings.PieceUnionAccelRatio, Play.Settings.PieceUnionMaxSpeed);
    }

    void Arrive()
    {
        IsMoving = false;
        if (_moveType == MoveType.UNION)
            Play.CheckUnionFinish(Status.LastUnionID);
        else if (_moveType == MoveType.SLIDE)
            Land();
    }

    void Land()
    {
        if (IsBomb)
            Play.SetUpdateBombGroup();
        else if (Play.IsMultiPlay)
            Play.MultiPlay.SetMineUpdate();
        if (!FallsOn())
            VertexController.SlideStop();
        Play.SetGuideCheck();
    }

    /// <summary>A piece falls place by place. It comes to rest where no place below it is empty.</summary>
    bool FallsOn()
    {
        var place = Status.LastPlaceKey.Down;
        while (PiecePlaceKey.CheckValid(place) && Play.FindPiece(place) is not null)
            place = place.Down;
        return PiecePlaceKey.CheckValid(place);
    }
}
