/*
 * Settles a chain of explosions once, after the last of its steps is fixed. Spark calls
 * TryLinkResult when it has completed a step, and the flag on the shared chain lets only the first
 * call that finds the whole chain at rest go on. That call gathers the bombs and poms of the
 * steps, gives one bomb an item, charges the attack, updates the play's counts and sends a last
 * ball to the score.
 */
using System.Numerics;

namespace Lumo;

// What a chain yields when its last step is complete.
public sealed partial class PuzzleScoreLink
{
    /// <summary>A chain with a bomb of this level always leaves an item.</summary>
    const int SureDropLevel = 3;

    // The score's font has a sign for each of these.
    const string BoostSign = "@";
    const string PomSign = ":";

    void TryLinkResult()
    {
        if (Chain.IsFixed)
        {
            // A bomb that joins after the result opens a new step, and that step has handed in its
            // own score before control comes here; only a second result is refused.
            Log.Error("A piece has joined a chain that was settled already: a script must link first, then spark.");
            return;
        }
        if (!Chain.IsAtRest)
            return;

        Chain.IsFixed = true;
        // Not empty, since Spark has put this link into a step. The first step lends the result
        // its fever and its skill ratio.
        var steps = Chain.BallSparkDict.Values.OrderBy(static step => step.LinkCount).ToList();
        var bombs = steps
            .SelectMany(static step => step.ScoreLinkList)
            .Where(static link => link.IsBombAtSpark)
            .ToList();
        var poms = steps.Sum(static step => step.PomCount);
        // Plain pieces record no position, so a chain without bombs falls back to the link that
        // completed it.
        var place = PuzzleScoreBallSpark.MiddleOf([.. steps.SelectMany(static step => step.HitPosList)]) ?? LinkPos;

        DropItem(bombs, isSure: steps.Exists(static step => step.MaxBombLV == SureDropLevel));
        ChargeAttack(poms);
        CountResult(poms, bombs.Count, steps[0].AsFever);
        var ball = ScoreResult(steps, poms, place);
        ShowPoms(poms, place);
        ball.TryFix();
        Play.Guide.Reset();
    }

    static void DropItem(List<PuzzleScoreLink> bombs, bool isSure)
    {
        if (bombs.Count == 0)
            return;
        var chosen = bombs[Luck.Rules.Next(bombs.Count)];
        chosen.ExtraItemProfile = Play.DataAdapter.Piece.DrawLotsExtraItem(bombs.Count, isSure);
    }

    /// <summary>
    /// The cast drops the fraction: a product of 4.5 charges 4.
    /// </summary>
    static void ChargeAttack(int poms) =>
        Play.Shield?.AddAttackGauge((int)(poms * Play.Settings.BattleAddGaugeBomb * Play.AttackStrength));

    static void CountResult(int poms, int bombs, bool asFever)
    {
        var status = Play.Status;
        status.MaxPom = Math.Max(status.MaxPom, poms);
        status.TotalPom += poms;
        status.ExplodeCount++;
        status.ExplodeCountInFever += asFever ? 1 : 0;
        status.MaxExplodeBombCount = Math.Max(status.MaxExplodeBombCount, bombs);
    }

    /// <summary>The plain pieces once more, and the bonus that grows with nearly the square of the poms.</summary>
    static PuzzleScoreBall ScoreResult(List<PuzzleScoreBallSpark> steps, int poms, Vector3 place)
    {
        var (score, power, kinds) = (Play.Score, Play.Settings.PomScorePow, Play.Settings.PieceEnchantedTypeCount);
        var kindsWorth = Play.DataAdapter.Piece.TotalPieceScore;
        // Taking the boost resets it to 1, so it is read once and kept; a chain without poms uses
        // it up too.
        var boost = score.GetExtraItemBoostRatio();
        // With 10 poms, a power of 2, a worth of 500, 5 kinds and a boost of 1.5 this is 1.5 *
        // (500 * 100 / 5 / 5) = 3000.
        var pomBonus = boost * (kindsWorth * Math.Pow(poms, power) / kinds / 5);
        var pieces = steps.Sum(static step => step.CoreScore);
        var pieceBonus = pieces * score.SparkScoreRatio;
        var total = pieceBonus + pomBonus * score.PomScoreRatio;

        var ball = new PuzzleScoreBall(total, steps[0].AsFever, steps[0].SkillBoostRatio, place, isDummy: false);
        // Must be set before TryFix, which writes the number and its suffix.
        ball.Suffix = boost > 1 ? BoostSign : null;
        ball.ScoreLog?.Append(
            $"""
            <ALL HIT>
            {string.Concat(
                steps.Select(static step => step.ScoreLog)
            )} > Total Piece Score : {pieceBonus:N2} = {pieces:N2} * {score.SparkScoreRatio}
             > Total Pom Count : {poms}
             > All Hit : {pomBonus:N2} = {poms} ^ {power} * {kindsWorth:N2} / {kinds} / 5 * {boost}
             > Last Score : {total:N2} = {pomBonus:N2} * {score.PomScoreRatio} + {pieceBonus:N2}

            """
        );
        return ball;
    }

    static void ShowPoms(int poms, Vector3 place)
    {
        if (!Play.Settings.IsDisplayPom || poms == 0)
            return;
        var effect = PuzzleEffectManager.Inst?.InvokeEffect(place, "TextPom");
        effect?.Animator?.SetTrigger("pom");
        effect?.Text = poms + PomSign;
    }
}
