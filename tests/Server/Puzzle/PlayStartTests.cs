using Server.Features;
using Xunit;

namespace Server.Tests;

public class PlayStartTests
{
    [Fact]
    public async Task A_start_takes_a_heart_and_pays_boosts_with_tickets_first_and_only_once()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs("regular");
        var offers = (await player.Send("Shop/getBoostShopData")).List("BOOST_ITEM_LIST");
        var price = offers.Single(offer => offer.Int("ITEM_ID") == 204).Int("PRICE");
        var items = (await world.Stored(player)).Items;
        var boosts = $"BOOST1=1&BOOST3=1&BOOST4=1&CL_TOKEN={player.LockToken}";

        var (start, repeat) = (await player.StartPlay(boosts), await player.StartPlay(boosts));

        Assert.Equal(start.Whole.ToString(), repeat.Whole.ToString());
        Assert.Equal((2, 24000 - price), (start.Int("USER.AP"), start.Int("USER_SECOND_COIN.TOTAL")));
        Assert.Equal((2, 24000 - price, 85), await player.Balances());
        items[201]--;
        items.Remove(203);
        Assert.Equal(
            items,
            start.List("ITEM_LIST").ToDictionary(item => item.Int("ITEM_ID"), item => item.Int("AMOUNT"))
        );
    }

    [Fact]
    public async Task A_lesson_takes_nothing_for_the_boosts_that_are_still_chosen()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs("regular");
        var before = await player.Balances();

        await player.StartPlay("PLAY_MODE=4&BOOST4=1");

        Assert.Equal(before, await player.Balances());
    }

    /// <summary>The player lacks one coin for both boosts.</summary>
    [Theory]
    [InlineData(0, "", 802)]
    [InlineData(1, "BOOST2=1&BOOST4=1", 801)]
    [InlineData(1, "PLAY_MODE=2", 302)]
    [InlineData(1, "PLAY_MODE=3", 803)]
    [InlineData(1, "PLAY_MODE=6", 302)]
    public async Task A_refused_start_costs_nothing(int hearts, string differences, int code)
    {
        var boosts = TestMaster.Data.Puzzle.Boosts;
        var coins = boosts[1].Price + boosts[3].Price - 1;
        await using var world = await TestWorld.Start();
        using var player = await world.EnterWith(record => (record.Hearts.Count, record.Coins.Free) = (hearts, coins));
        var before = await player.Balances();

        Assert.Equal(code, (await player.StartPlay(differences)).Code);

        Assert.Equal((hearts, coins), (before.Hearts, before.Coins));
        Assert.Equal(before, await player.Balances());
    }

    [Theory]
    [InlineData("beginner", 3)]
    [InlineData("regular", 5)]
    public async Task The_board_has_leader_and_companion_then_owned_characters_then_others(string who, int owned)
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs(who);

        var start = await player.StartPlay();

        Assert.Equal([1027, 1001], start.Kinds()[..2]);
        Assert.Equal(1001, start.Int("SUB_CHARACTER.ID"));
        Assert.Equal(5, start.Kinds().Distinct().Count());
        for (var number = 1; number < 5; number++)
            Assert.Equal(number < owned, start.Has($"OTHER_CHARACTER{number}.IS_OWNER"));
    }

    [Fact]
    public async Task Whoever_leads_the_chosen_kinds_look_apart()
    {
        await using var world = await TestWorld.Start();
        foreach (var leader in TestMaster.Data.Characters.Keys)
        {
            using var player = await world.EnterWith(record =>
            {
                record.Characters = [.. TestMaster.Data.Characters.Keys.Select(id => new OwnedCharacter { Id = id })];
                (record.Leader, record.Companion) = (leader, 0);
            });

            var kinds = (await player.StartPlay()).Kinds();

            var looks = kinds.Select(id => SeenColour.Of(TestMaster.Data.Characters[id].Colours.MainNumber)).ToArray();
            var closest = looks.SelectMany((look, i) => looks[..i].Select(other => look.DistanceTo(other))).Min();
            Assert.True(closest > 33, $"{string.Join(' ', kinds)} are only {closest} apart");
        }
    }

    [Fact]
    public async Task Boards_vary_for_a_player_with_many_characters()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs("veteran");
        HashSet<int> seen = [];

        for (var play = 0; play < 20; play++)
            seen.UnionWith((await player.StartPlay()).Kinds());

        Assert.InRange(seen.Count, 10, 32);
    }

    [Fact]
    public void Red_and_green_of_one_lightness_count_as_alike()
    {
        var (red, green, blue) = (SeenColour.Of(0xd84a3a), SeenColour.Of(0x5a9a30), SeenColour.Of(0x3a7ae0));

        Assert.InRange(red.DistanceTo(green), 0, 15);
        Assert.InRange(red.DistanceTo(blue), 60, 200);
    }

    [Fact]
    public async Task Tables_that_are_looked_up_by_count_have_no_gaps_up_to_a_full_board()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.Enter();

        var start = await player.StartPlay();

        var fuses = start.List("BOMB_TIME").ToDictionary(row => row.Int("CHAIN_COUNT"), row => row.Int("TIME_LEFT"));
        var steps = TestMaster.Data.Puzzle.Fuses;
        Assert.Equal(Enumerable.Range(1, 49), fuses.Keys);
        Assert.All(fuses, fuse => Assert.Equal(steps.Last(step => step.Key <= fuse.Key).Value, fuse.Value));
        Assert.Equal(49, start.List("EXTRA_ITEM_DROP").Max(row => row.Int("CHAIN_COUNT")));
    }

    [Fact]
    public async Task More_time_is_sold_once_a_play()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs("regular");
        Assert.Equal(804, (await player.Try("Puzzle/extendTime")).Code);
        var start = await player.StartPlay();

        Assert.Equal(80, (await player.Send("Puzzle/extendTime")).Int("USER_FIRST_COIN.TOTAL"));
        Assert.Equal(804, (await player.Try("Puzzle/extendTime")).Code);

        Assert.Equal(0, (await player.EndPlay(start)).Code);
        Assert.Equal(80, (await player.Balances()).Opals);
    }
}
