/*
 * Applies extra items to the running play: clock, score, coins, gauges and the opponent's jam.
 * Item builds the form that Execute runs, which reads the amount, hands it to the item's method
 * and then counts the item as used.
 */
using System.Globalization;
using System.Numerics;

namespace Lumo;

// The commands that apply extra items.
public sealed partial class PieceScript
{
    /// <summary>Where an item's light gathers: beside the score.</summary>
    static readonly Vector3 ItemLightPlace = new(-2.05f, 3, 0);

    static PuzzleShieldController Shield => Play.Shield ?? throw Lacks("play", "shields");

    /// <summary>An item's command takes one plain number, and does nothing if the word is none.</summary>
    static Form Item<T>(Action<T, PiecePlaceKey> apply)
        where T : struct, INumber<T> => new(1, 1, (_, line, cell) =>
        {
            // The word is read as it stands, so a variable's name does nothing here. The finite
            // check turns away "NaN" and "Infinity", which parse as floats.
            if (!T.TryParse(line.Args[1], CultureInfo.InvariantCulture, out var amount) || !T.IsFinite(amount))
                return;
            apply(amount, cell);
            // Comes after the effect, so an item that throws, such as a guard in a play without
            // shields, isn't counted.
            Play.Status.ExtraItemUsedCount++;
        });

    static void HoldClock(float seconds)
    {
        Play.AddHoldTimeLeft(seconds);
        Play.TriggerHoldLockEffect();
    }

    static void BoostNextChain(float ratio)
    {
        Play.Score.AddExtraItemBoostRatio(ratio);
        Effects.InvokeEffect(ItemLightPlace, "ExtraItemLight");
    }

    static void GiveCoins(long coins, PiecePlaceKey cell)
    {
        Play.Coin.Add(coins);
        Effects.InvokeEffect(Play.PlaceKey2Pos(cell), "Coin");
    }

    /// <summary>
    /// Adds a whole gauge whatever number the line gives, though Item still demands a readable one.
    /// </summary>
    static void FillAttackGauge() => Shield.AddAttackGauge(Play.Settings.BattleGaugeMax);

    static void Guard(float seconds)
    {
        Shield.AddGuardTime(seconds);
        Effects.InvokeEffect(ItemLightPlace, "ExtraItemLight");
    }

    static void Jam(int points) => Play.MultiPlay.SendGameData(0, points, PuzzleMultiPlayController.ClockTime);
}
