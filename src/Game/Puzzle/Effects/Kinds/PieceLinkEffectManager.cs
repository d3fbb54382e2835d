using System.Numerics;

namespace Lumo;

/// <summary>Draws a line between every two bombs of a group that touch.</summary>
public sealed class PieceLinkEffectManager : Component
{
    const string EffectName = "PieceLink";

    readonly List<PieceLinkEffectController> _effectList = [];
    readonly HashSet<PiecePlaceKey> _visited = [];

    /// <summary>How many of the lines the present build has used.</summary>
    int _count;

    static PuzzleManager Play => PuzzleManager.Inst!;

    /// <summary>Lays the lines anew, using those that are there before it starts more.</summary>
    public void Build(PiecePlaceKey[] keys)
    {
        _count = 0;
        _visited.Clear();
        foreach (var key in keys)
        {
            if (Play.FindPiece(key) is { IsBomb: true } bomb)
                BuildLineEffect(key, bomb);
        }
        CleanUnusedEffect();
    }

    public PieceLinkEffectController? GetEffect()
    {
        if (_count < _effectList.Count)
            return _effectList[_count++];
        if (StartFreeLine() is not { } line)
            return null;
        line.SetManager(this);
        _effectList.Add(line);
        _count = _effectList.Count;
        return line;
    }

    public void CleanUnusedEffect()
    {
        foreach (var line in _effectList[_count..])
            PuzzleEffectManager.Inst?.CleanEffect(line);
    }

    public void RemoveEffect(PieceLinkEffectController effect) => _effectList.Remove(effect);

    /// <summary>The pool goes round, and a line may outlast a whole round: one that is still in use is passed over.</summary>
    PieceLinkEffectController? StartFreeLine()
    {
        if (PuzzleEffectManager.Inst is not { } effects)
            return null;
        if (effects.PoolDict.TryGetValue(EffectName, out var pool))
        {
            for (var i = 0; i < pool.Size && pool.Get().Active; i++)
                pool.Next();
        }
        return effects.InvokeEffect(Vector3.Zero, EffectName) as PieceLinkEffectController;
    }

    void BuildLineEffect(PiecePlaceKey key, PieceController bomb)
    {
        _visited.Add(key);
        foreach (var around in key.AroundKeys)
        {
            if (
                Play.FindPiece(around) is { IsBomb: true } other
                && other.Status.LastBombGroupID == bomb.Status.LastBombGroupID
                && !_visited.Contains(around)
            )
                GetEffect()?.SetPiece(bomb, other);
        }
    }
}
