using System.Numerics;

namespace Lumo;

/// <summary>The coins of a play. Big unions and long chains earn them, and they count once they have landed.</summary>
public sealed class PuzzleCoinController : BasePuzzleValueController
{
    /// <summary>In a fever, a union pays as if it had so many pieces more.</summary>
    const int FeverUnionBonus = 3;

    readonly List<PuzzleCoinBall> _chargeList = [];

    /// <summary>Bounces the counter by its trigger "update".</summary>
    public Animator? Animator { get; set; }

    public bool HasCoinBall => _chargeList.Count > 0;

    static PuzzleManager Play => PuzzleManager.Inst!;

    static bool PaysCoins => !Play.IsMultiPlay && !Play.IsBoss;

    /// <summary>Pays for the piece that brings a union to so many.</summary>
    public void Union(Vector3 pos, int count)
    {
        if (Play.Fever.IsFever)
            count = Math.Min(count + FeverUnionBonus, PiecePlaceKey.MAX_VALID_COUNT);
        if (PaysCoins && Play.DataAdapter.Puzzle.UnionSecondCoinDict.TryGetValue(count, out var row))
            Earn(pos, row.Coin);
    }

    /// <summary>Pays for the bomb that brings a chain to so many.</summary>
    public void Spark(Vector3 pos, int count)
    {
        if (PaysCoins && Play.DataAdapter.Puzzle.ExplodeSecondCoinDict.TryGetValue(count, out var row))
            Earn(pos, row.Coin);
    }

    public override void Add(long value) =>
        _chargeList.Add(new PuzzleCoinBall((long)MathF.Floor(value * Play.Settings.SkillCoinUpRatio)));

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsPause)
            return;
        foreach (var ball in _chargeList)
        {
            ball.TimeLeft -= Time.Delta;
            if (ball.TimeLeft > 0)
                continue;
            base.Add(ball.Coin);
            Animator?.SetTrigger("update");
        }
        _chargeList.RemoveAll(static ball => ball.TimeLeft <= 0);
    }

    void Earn(Vector3 pos, long coins)
    {
        if (coins <= 0)
            return;
        Add(coins);
        PuzzleEffectManager.Inst?.InvokeEffect(pos, "Coin");
    }
}
