using Xunit;
using static Lumo.PuzzleStartData;

namespace Game.Tests;

public sealed class LotteryTests
{
    const int Draws = 6000;
    const int Clock = 9900;
    const int Coin = 9902;
    const int Attack = 9923;

    public LotteryTests() => Luck.Seed(1);

    [Theory]
    [InlineData(new[] { 10, 0, 30, 500 }, new[] { 25, 0, 75, 0 })]
    [InlineData(new[] { 0, 0, 0, 500 }, new[] { 100, 0, 0, 0 })]
    public void The_first_kinds_are_drawn_by_their_weights(int[] weights, int[] percents)
    {
        var pieces = Pieces();
        foreach (var (kind, weight) in pieces.List.Zip(weights))
            kind.CreateRatio = weight;

        pieces.SetLotsTypeCount(3);

        Assert.Equal((3, 1 + 3 + 4), (pieces.TotalPieceCount, pieces.TotalPieceScore));
        Assert.Equal([1, 3, 4], Enumerable.Range(0, 7).Where(pieces.ContainsLotsNumber));
        AssertShares(pieces.DrawLots, [1, 3, 4, 5], percents);
    }

    [Theory]
    [InlineData(50, 100, false, 5, 10)]
    [InlineData(50, 100, true, 33, 67)]
    [InlineData(700, 600, false, 70, 30)]
    [InlineData(0, 0, true, 100, 0)]
    [InlineData(0, 0, false, 0, 0)]
    public void An_item_drops_by_its_chance_or_for_sure(int clock, int coin, bool isForced, int clocks, int coins)
    {
        var pieces = Pieces(new(DropSituation.DEFAULT, 3, Clock, clock), new(DropSituation.DEFAULT, 3, Coin, coin));

        AssertShares(
            () => pieces.DrawLotsExtraItem(new(), DropSituation.DEFAULT, 3, isForced),
            [Clock, Coin],
            [clocks, coins]
        );
        Assert.Null(pieces.DrawLotsExtraItem(new(), DropSituation.DEFAULT, 4, isForced));
        Assert.Null(pieces.DrawLotsExtraItem(new() { IsExtraItem = false }, DropSituation.DEFAULT, 3, isForced));
    }

    [Fact]
    public void A_situation_without_drops_of_its_own_takes_the_ordinary_ones_and_attacks_can_be_ruled_out()
    {
        var pieces = Pieces(new(DropSituation.PINCH, 3, Attack, 1000), new(DropSituation.DEFAULT, 3, Coin, 1000));
        Assert.Equal(DropSituation.DEFAULT, pieces.ChooseSituation(isPinch: false, isFever: true));
        Assert.Equal(DropSituation.PINCH, pieces.ChooseSituation(isPinch: true, isFever: true));
        Assert.Equal(Attack, Draw(new())?.ID);

        Assert.Null(Draw(new() { IsChargeAttackPointByExtraItem = false }));

        PieceProfile? Draw(PuzzleSettings settings) =>
            pieces.DrawLotsExtraItem(settings, DropSituation.PINCH, 3, isForceDrop: true);
    }

    [Theory]
    [InlineData(1, 60)]
    [InlineData(60, 1)]
    public void An_event_piece_can_be_made_rarer(int downRatio, int percent)
    {
        var pieces = Pieces();
        Assert.True(pieces.EventItemList[0].IsEvent);
        AssertShares(() => pieces.DrawLotsEventItem(downRatio), [8001], [percent]);
    }

    /// <summary>Four kinds whose ids and scores are their numbers.</summary>
    static PuzzleDataAdapter.PieceData Pieces(params ExtraItemDropData[] drops)
    {
        var cast = new CharacterBox
        {
            Main = Character(1),
            Sub = Character(2),
            OtherList = [Character(3), Character(4), Character(5)],
            ExtraItemList = [Character(Clock), Character(Coin), Character(Attack)],
            EventItemList = [Character(8001)],
        };
        var pieces = new PuzzleDataAdapter.PieceData();
        pieces.Init(new() { Character = cast, ItemDropList = [.. drops] });
        return pieces;

        static CharacterData Character(int id) =>
            new()
            {
                ID = id,
                Point = id,
                IsOwner = true,
                CreateRatio = 600,
                ActiveSkillStatusDict = { [0] = new() },
            };
    }

    static void AssertShares(Func<PieceProfile?> draw, int[] ids, int[] percents)
    {
        var drawn = Enumerable.Range(0, Draws).Select(_ => draw()?.ID).ToArray();
        foreach (var (id, percent) in ids.Zip(percents))
            Assert.Equal(
                percent,
                100.0 * drawn.Count(one => one == id) / Draws,
                tolerance: percent is 0 or 100 ? 0 : 2
            );
    }
}
