using System.Text.Json;
using System.Text.RegularExpressions;
using Server.Features;
using Xunit;

namespace Server.Tests;

public class GachaTests
{
    const int Sweet = 1;
    const int Normal = 2;

    /// <summary>The pickup box of the week in which a test begins.</summary>
    const int Pickup = 1030;

    /// <summary>Coins for all boxes together.</summary>
    const int Riches = 100_000_000;

    static readonly DateTime Wednesday = new(2026, 5, 13, 12, 0, 0);

    static Gacha Rules => TestMaster.Data.Gacha;

    [Theory]
    [InlineData(Sweet)]
    [InlineData(Normal)]
    [InlineData(Pickup)]
    public async Task An_emptied_box_has_given_each_character_as_often_as_it_held_it(int box)
    {
        await using var world = await Start();
        using var player = await EnterRich(world);
        var lineup = box == Pickup ? Rules.Pickups[0] : Rules.Boxes[box - 1];
        List<JsonElement> drawn = [];
        for (var left = await Quantity(player, box); left > 0; left--)
        {
            var reply = await Draw(player, box);
            drawn.Add(reply.List("LOT_CHARACTER_LIST").Single());
            Assert.Equal(left - 1, reply.List("QUANTITY_LIST").Sum(row => row.Int("QUANTITY")));
        }

        var stored = await world.Stored(player);
        Assert.Equal(lineup.Copies, drawn.CountBy(row => row.Int("ID")).ToDictionary());
        Assert.Equal(Riches - drawn.Count * lineup.Cost, stored.Coins.Total);
        Assert.All(drawn.Take(Rules.NewFacesFirst), row => Assert.Equal(1, row.Int("IS_NEW")));
        Assert.Equal(stored.Characters.Count - 2, drawn.Sum(row => row.Int("IS_NEW")));
        Assert.Equal(stored.Characters.Sum(owned => owned.SkillExp), 10 * drawn.Sum(row => row.Int("IS_SKILL_UP")));
        Assert.Equal(701, (await Draw(player, box)).Code);
    }

    [Fact]
    public async Task Monday_fills_an_empty_box_but_not_one_that_has_something_left()
    {
        await using var world = await Start();
        using var player = await EnterRich(world);
        var (sweet, normal) = (await Quantity(player, Sweet), await Quantity(player, Normal));
        await Draw(player, Sweet);
        await Empty(player, Normal);

        world.Now = Wednesday.AddDays(4);
        Assert.Equal(0, await Quantity(player, Normal));
        world.Now = Wednesday.AddDays(5);
        Assert.Equal((sweet - 1, normal), (await Quantity(player, Sweet), await Quantity(player, Normal)));
        await Draw(player, Normal);
        Assert.Equal(normal - 1, await Quantity(player, Normal));
    }

    [Fact]
    public async Task An_empty_pickup_box_stays_empty_and_the_next_one_takes_its_place()
    {
        await using var world = await Start();
        world.Now = Wednesday.AddDays(21);
        using var player = await EnterRich(world);
        await Empty(player, Pickup + 1);

        world.Now = world.Now.AddDays(7);
        Assert.Equal(0, await Quantity(player, Pickup + 1));
        world.Now = world.Now.AddDays(7);
        Assert.Equal(2, (await player.Send("Gacha/getGachaInfo")).List("GACHA_LIST").Count());
        world.Now = world.Now.AddDays(14);
        Assert.Equal((701, 0), ((await Draw(player, Pickup + 1)).Code, (await Draw(player, Pickup + 2)).Code));
        Assert.Equal(Pickup + 2, (await world.Stored(player)).GachaBoxes.Single().Box);
    }

    [Fact]
    public async Task A_draw_after_the_clock_has_gone_back_does_not_fill_a_later_pickup_box()
    {
        await using var world = await Start();
        world.Now = Wednesday.AddDays(28);
        using var player = await EnterRich(world);
        var full = await Quantity(player, Pickup + 1);
        await Draw(player, Pickup + 1, isMulti: true);

        world.Now = Wednesday;
        Assert.Equal(0, (await Draw(player, Pickup)).Code);

        world.Now = Wednesday.AddDays(28);
        Assert.Equal(full - Rules.MultiAmount, await Quantity(player, Pickup + 1));
    }

    [Fact]
    public async Task A_box_holds_no_copy_that_a_skill_has_no_use_for()
    {
        var full = TestMaster.Data.Levels.Skill[^1];
        await using var world = await Start();
        using var player = await world.EnterWith(record =>
        {
            record.Coins.Free = Riches;
            record.Characters.AddRange(
                Rules.Boxes[1].Copies.Keys.Select(id => new OwnedCharacter { Id = id, SkillExp = full })
            );
            record.Find(1006)!.SkillExp = full - 15;
        });

        Assert.Equal(2, await Quantity(player, Normal));
        Assert.Equal(701, (await Draw(player, Normal, isMulti: true)).Code);
        Assert.Equal(full - 5, (await Draw(player, Normal)).Int("LOT_CHARACTER_LIST.0.SKILL_EXP"));
    }

    [Fact]
    public async Task A_draw_tells_of_the_other_boxes_that_it_has_emptied()
    {
        var full = TestMaster.Data.Levels.Skill[^1];
        var (sweet, pickup) = (Rules.Boxes[0].Copies.Keys, Rules.Pickups[0].Copies.Keys);
        await using var world = await Start();
        using var player = await world.EnterWith(record =>
        {
            record.Coins.Free = Riches;
            record.Characters = [.. sweet.Union(pickup).Select(id => new OwnedCharacter { Id = id, SkillExp = full })];
            record.Find(sweet.Intersect(pickup).First())!.SkillExp = full - 1;
        });

        Assert.Equal((1, 1), (await Quantity(player, Sweet), await Quantity(player, Pickup)));
        var left = (await Draw(player, Sweet)).List("GACHA_QUANTITY_LIST");
        Assert.Equal([Sweet, Pickup], left.Where(row => row.Int("QUANTITY") == 0).Select(row => row.Int("GACHA_ID")));
    }

    [Theory]
    [InlineData("Gacha/lottery", "GACHA_ID=1&IS_MULTI=0&USE_TICKET=0", 702)]
    [InlineData("Gacha/lottery", "GACHA_ID=2&IS_MULTI=1&USE_TICKET=0", 702)]
    [InlineData("Gacha/lottery", "GACHA_ID=2&IS_MULTI=0&USE_TICKET=1", 702)]
    [InlineData("Gacha/lottery", "GACHA_ID=1&IS_MULTI=1&USE_TICKET=1", 702)]
    [InlineData("Gacha/lottery", "GACHA_ID=3&IS_MULTI=0&USE_TICKET=1", 701)]
    [InlineData("Gacha/pointExchange", "EXCHANGE_ID=101", 704)]
    [InlineData("Gacha/pointExchange", "EXCHANGE_ID=105", 701)]
    [InlineData("Gacha/pointExchange", "EXCHANGE_ID=301", 701)]
    [InlineData("Gacha/pointExchange", "EXCHANGE_ID=9", 701)]
    public async Task What_cant_be_paid_or_had_is_refused_and_changes_nothing(string command, string values, int code)
    {
        await using var world = await Start();
        using var player = await world.EnterWith(record =>
        {
            record.Coins.Free = Math.Min(Rules.Boxes[0].Cost, Rules.MultiAmount * Rules.Boxes[1].Cost) - 1;
            record.GachaPoints = TestMaster.Data.ExchangeOffers[101].Points - 1;
            record.Furniture.Add(52006);
            record.Find(1027)!.SkillExp = TestMaster.Data.Levels.Skill[^1];
        });
        var before = (await world.Stored(player)).Save();

        Assert.Equal(code, (await player.Try(command, GameClient.Values(values))).Code);
        Assert.Equal(before, (await world.Stored(player)).Save());
    }

    [Fact]
    public void The_picture_of_a_box_shows_what_the_box_holds()
    {
        foreach (var box in Rules.Boxes.Concat(Rules.Pickups))
        {
            var scene = File.ReadAllText(Path.Combine(TestMaster.Folder, "..", "served", box.Picture + ".scene"));
            var shown = Regex.Matches(
                scene,
                @"^character (\d+).*?×(\d+)",
                RegexOptions.Multiline | RegexOptions.Singleline
            );
            Assert.Equal(
                box.Copies.Select(copies => $"{copies.Key} {copies.Value}"),
                shown.Select(cell => $"{cell.Groups[1]} {cell.Groups[2]}")
            );
        }
    }

    [Fact]
    public void The_poster_of_a_pickup_box_shows_its_stars()
    {
        foreach (var (turn, box) in Rules.Pickups.Index())
        {
            var poster = Path.Combine(TestMaster.Folder, "..", "served", "banners", $"poster-gauge-{turn + 1}.scene");
            var shown = Regex.Matches(File.ReadAllText(poster), @"^character (\d+)", RegexOptions.Multiline);
            Assert.Equal(box.Featured, shown.Select(star => int.Parse(star.Groups[1].Value)));
        }
    }

    static Task<TestWorld> Start() => TestWorld.Start(now: Wednesday);

    static Task<GameClient> EnterRich(TestWorld world) => world.EnterWith(record => record.Coins.Free = Riches);

    static Task<GameReply> Draw(GameClient player, int box, bool isMulti = false) =>
        player.Try("Gacha/lottery", ("GACHA_ID", box), ("IS_MULTI", isMulti ? 1 : 0), ("USE_TICKET", 0));

    static async Task Empty(GameClient player, int box)
    {
        for (var left = await Quantity(player, box); left > 0; left--)
            await Draw(player, box);
    }

    static async Task<int> Quantity(GameClient player, int box)
    {
        var boxes = (await player.Send("Gacha/getGachaInfo")).List("GACHA_LIST");
        return boxes.Single(row => row.Int("GACHA_ID") == box).Int("QUANTITY");
    }
}
