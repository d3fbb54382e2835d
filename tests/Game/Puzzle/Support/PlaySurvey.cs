using Xunit;

namespace Game.Tests;

/// <summary>
/// Many plays, for tuning and for finding rare faults. They run only when asked for (see src/Game/Puzzle/README.md);
/// MUNYORA_PLAYS names their numbers, as in "0-39", and MUNYORA_SKILLS the skills to measure, as in "2,4,11".
/// </summary>
public sealed class PlaySurvey(ITestOutputHelper output)
{
    /// <summary>A leader for each skill, in the order of the skills' ids.</summary>
    internal static readonly int[] Leaders =
    [
        1027,
        1020,
        1029,
        1010,
        1017,
        1005,
        1001,
        1002,
        1019,
        1025,
        1003,
        1023,
        1011,
        1004,
        1014,
        1016,
    ];

    static readonly Strength[] Strengths = [Strength.Beginner, Strength.Usual, Strength.Regular, Strength.Expert];

    static readonly (string Name, Func<PlayResult, double> Of)[] Figures =
    [
        ("thousands", result => result.Score / 1000.0),
        ("coins", result => result.Coins),
        ("exp", result => result.PlayerExp),
        ("leader", result => result.LeaderExp),
        ("fevers", result => result.Fevers),
        ("skills", result => result.Skills),
        ("chain", result => result.MaxChain),
        ("combo", result => result.MaxCombo),
        ("union", result => result.MaxUnion),
        ("bombs", result => result.Bombs),
        ("items", result => result.Items),
        ("seconds", result => result.Seconds),
    ];

    static IEnumerable<int> Numbers
    {
        get
        {
            var bounds = (System.Environment.GetEnvironmentVariable("MUNYORA_PLAYS") ?? "0-19").Split('-');
            var (first, last) = (int.Parse(bounds[0]), int.Parse(bounds[^1]));
            return Enumerable.Range(first, last - first + 1);
        }
    }

    static IEnumerable<int> Skills =>
        System.Environment.GetEnvironmentVariable("MUNYORA_SKILLS") is { Length: > 0 } named
            ? named.Split(',').Select(int.Parse)
            : Enumerable.Range(1, Leaders.Length);

    /// <summary>Plays the play of a number. The numbers go through all skills, boosts and kinds of player.</summary>
    internal static void PlayNumber(int number)
    {
        var chance = new Random(number);
        var setup = new PlaySetup
        {
            Seed = number,
            Leader = Leaders[number % Leaders.Length],
            SkillLevel = chance.Next(1, 6),
            Boosts = chance.Next(1 << Boost.All.Count),
        };
        IPlayer player = int.IsEvenInteger(number / Leaders.Length)
            ? new ChainBuilder(Strengths[chance.Next(Strengths.Length)], number)
            : new RandomTapper(tapsPerSecond: chance.Next(2, 13), number);
        TestPlay.Run(setup, player);
    }

    public static TheoryData<int> EveryNumber() => [.. Numbers];

    [Theory(Explicit = true, DisableDiscoveryEnumeration = true)]
    [MemberData(nameof(EveryNumber))]
    public void Every_play_ends(int number) => PlayNumber(number);

    [Fact(Explicit = true)]
    public void By_strength()
    {
        foreach (var strength in Strengths.Append(Strength.Careless))
            Measure("level 15", new(), strength);
        Measure("level 15, without looking", new(), seed => new RandomTapper(Strength.Expert.TapsPerSecond, seed));
    }

    [Fact(Explicit = true)]
    public void By_growth()
    {
        foreach (var strength in Strengths)
        {
            Measure("new account", PlaySetup.NewAccount, strength);
            Measure("level 50", new() { Level = 50, SkillLevel = 5 }, strength);
        }
    }

    [Fact(Explicit = true)]
    public void By_skill()
    {
        foreach (var skill in Skills)
        {
            foreach (var level in (int[])[1, 5])
            {
                var setup = new PlaySetup { Leader = Leaders[skill - 1], SkillLevel = level };
                Measure($"skill {skill}, level {level}", setup, Strength.Regular);
            }
        }
    }

    [Fact(Explicit = true)]
    public void By_boost()
    {
        foreach (var (index, boost) in Boost.All.Index())
            Measure(boost.Name, new() { Boosts = 1 << index }, Strength.Regular);
    }

    /// <summary>Prints how many chains of four bombs or more have gone off in several parts, and what became of their items.</summary>
    [Fact(Explicit = true)]
    public void By_chain()
    {
        foreach (var strength in new[] { Strength.Usual, Strength.Expert })
        {
            var watches = Numbers.Select(seed => WatchChains(strength, seed)).ToList();
            var (fired, tapped) = (watches.ConvertAll(watch => watch.Fired), watches.ConvertAll(watch => watch.Tapped));
            output.WriteLine(
                $"{strength.Name}: by fuse {fired.Sum(chains => chains.Broken)} of {fired.Sum(chains => chains.All)} broken"
                    + $"  by tap {tapped.Sum(chains => chains.Broken)} of {tapped.Sum(chains => chains.All)}"
                    + $"  items {watches.Sum(watch => watch.Items.Dropped)} of {watches.Sum(watch => watch.Items.Drawn)}"
            );
        }
    }

    static ChainWatch WatchChains(Strength strength, int seed)
    {
        using var watch = new ChainWatch();
        TestPlay.Run(new() { Seed = seed }, new ChainBuilder(strength, seed));
        return watch;
    }

    void Measure(string name, PlaySetup setup, Strength strength) =>
        Measure($"{name}, {strength.Name}", setup, seed => new ChainBuilder(strength, seed));

    /// <summary>
    /// Prints of each figure what a tenth of the plays stay below, the mean with its standard error, and what a tenth exceed.
    /// </summary>
    void Measure(string name, PlaySetup setup, Func<int, IPlayer> player)
    {
        var results = Numbers.Select(seed => TestPlay.Run(setup with { Seed = seed }, player(seed))).ToList();
        var spreads = Figures.Select(figure =>
        {
            var values = results.Select(figure.Of).Order().ToList();
            var tenth = values.Count / 10;
            var (mean, squares) = (values.Average(), values.Average(static value => value * value));
            var error = Math.Sqrt(Math.Max(0, squares - mean * mean) / Math.Max(1, values.Count - 1));
            return $"{figure.Name} {values[tenth]:0}/{mean:0}±{error:0}/{values[^(tenth + 1)]:0}";
        });
        output.WriteLine($"{name}: {string.Join("  ", spreads)}");
    }
}
