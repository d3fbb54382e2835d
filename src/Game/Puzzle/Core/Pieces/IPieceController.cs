using Tamrin.Ralto.Tessel;

namespace Lumo;

/// <summary>
/// Whatever runs a piece script: a piece, the skill, or a lesson. What only a piece has is missing unless it says so.
/// </summary>
public interface IPieceController : IScriptAppVariableConnector
{
    /// <summary>Whether this stands on the board.</summary>
    bool IsPiece => false;

    /// <summary>Idle in the pool.</summary>
    bool IsFree => false;
    bool IsMoving => false;
    bool IsBomb => false;

    /// <summary>Part of a union that is still gathering.</summary>
    bool IsUnionLock => false;
    bool IsSparked => false;

    /// <summary>Marked for removal.</summary>
    bool IsDestroyed => false;
    bool IsShield => false;
    PieceProfile Profile { get; }
    PieceStatus Status { get; }

    PieceAnimationController? Animation => null;
    PieceMarkerController? Marker => null;
    bool CanUnionCore => false;
    bool CanUnionSource => false;

    /// <summary>May fall into the place below.</summary>
    bool CanCharge => false;
    bool CanSpark => false;
    bool CanChange => false;
    bool CanDrawLotsAsNatural => false;
    bool CanDrawLotsAsBomb => false;
    bool CanDrawLotsAsAll => false;

    /// <summary>May join a chain of explosions.</summary>
    bool CanLink => false;
}
