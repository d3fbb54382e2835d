using Tamrin.Ralto.Tessel;

namespace Lumo;

/// <summary>Whatever runs a piece script: a piece, the skill, or a lesson.</summary>
public interface IPieceController : IScriptAppVariableConnector
{
    /// <summary>Whether this stands on the board.</summary>
    bool IsPiece { get; }

    /// <summary>Idle in the pool.</summary>
    bool IsFree { get; }
    bool IsMoving { get; }
    bool IsBomb { get; }

    /// <summary>Part of a union that is still gathering.</summary>
    bool IsUnionLock { get; }
    bool IsSparked { get; }

    /// <summary>Marked for removal.</summary>
    bool IsDestroyed { get; }
    bool IsShield { get; }
    PieceProfile Profile { get; }
    PieceStatus Status { get; }

    PieceAnimationController? Animation { get; }
    PieceMarkerController? Marker { get; }
    bool CanUnionCore { get; }
    bool CanUnionSource { get; }

    /// <summary>May fall into the place below.</summary>
    bool CanCharge { get; }
    bool CanSpark { get; }
    bool CanChange { get; }
    bool CanDrawLotsAsNatural { get; }
    bool CanDrawLotsAsBomb { get; }
    bool CanDrawLotsAsAll { get; }

    /// <summary>May join a chain of explosions.</summary>
    bool CanLink { get; }
}
