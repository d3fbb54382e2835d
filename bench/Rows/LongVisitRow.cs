using Bench.Home;

namespace Bench.Rows;

/// <summary>
/// A line about memory after a <see cref="LongVisit"/>, which takes minutes. It runs in a process of its own, free of
/// what other rows have left; its server and the tests' tools are counted, so the real game needs less.
/// </summary>
sealed class LongVisitRow(string subject, string aim, Func<double, double, Finding> judge) : IRow
{
    /// <summary>Has this program make the visit and print its two figures.</summary>
    public const string Argument = "--long-visit";

    static readonly Lazy<Task<double[]>> Megabytes = new(static () =>
        Workshop.ReadNumbers(Environment.ProcessPath!, Argument)
    );

    public static LongVisitRow First { get; } =
        new("own memory, after home's screens and twenty plays", "under 360 MB", static (first, _) =>
            new($"{first:N0} MB, server included", first < 360)
        );

    public static LongVisitRow Second { get; } =
        new("own memory, after the same again", "within 5% of that", static (first, second) =>
            new($"{second:N0} MB", second <= first * 1.05)
        );

    public string Subject => subject;

    public string Aim => aim;

    public async Task<Finding> Measure()
    {
        var megabytes = await Megabytes.Value;
        return judge(megabytes[0], megabytes[1]);
    }
}
