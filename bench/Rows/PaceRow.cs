using Bench.Pace;

namespace Bench.Rows;

/// <summary>A line about what stands between a player and the next play.</summary>
sealed class PaceRow(string subject, string aim, Func<Finding> measure) : IRow
{
    static readonly Lazy<NextPlay> Quiet = new(NextPlay.AfterNothing);
    static readonly Lazy<NextPlay> Eventful = new(NextPlay.AfterLevelAndMissions);
    static readonly Lazy<FirstPlay> Days = new(static () => new FirstPlay());

    public static PaceRow FirstWindow { get; } =
        new("bell to the result's first window", "under 8.5 s", static () =>
            new($"{Quiet.Value.ToFirstWindow:0.0} s", Quiet.Value.ToFirstWindow < 8.5)
        );

    public static PaceRow NextGo { get; } = ToGo("nothing cleared", seconds: 18, Quiet);

    public static PaceRow NextGoWithNews { get; } = ToGo("a level and two missions", seconds: 22, Eventful);

    public static PaceRow Monday { get; } = Screens("a Monday", most: 9, static days => days.Monday);

    public static PaceRow Tuesday { get; } = Screens("a Tuesday", most: 5, static days => days.Tuesday);

    public static PaceRow Tutorial { get; } = new("a new player's way to the free home", "under 9 minutes", static () =>
        {
            var way = new FirstSteps();
            return new($"{way.Minutes:0.0} minutes, {way.Taps} taps", way.Minutes < 9);
        });

    public string Subject => subject;

    public string Aim => aim;

    public Task<Finding> Measure() => Task.FromResult(measure());

    static PaceRow ToGo(string news, int seconds, Lazy<NextPlay> way) =>
        new($"bell to the next GO, {news}", $"under {seconds} s", () =>
            new($"{way.Value.ToGo:0.0} s, {way.Value.Windows} windows", way.Value.ToGo < seconds)
        );

    static PaceRow Screens(string day, int most, Func<FirstPlay, (int Screens, int Taps)> wayOf) =>
        new($"screens before the first play of {day}", $"{most} at most", () =>
        {
            var (screens, taps) = wayOf(Days.Value);
            return new($"{screens}, {taps} taps", screens <= most);
        });
}
