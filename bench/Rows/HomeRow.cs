using Bench.Home;

namespace Bench.Rows;

/// <summary>A line about the home room, which is entered once for all of them.</summary>
sealed class HomeRow(string subject, string aim, Func<HomeVisit, Finding> judge) : IRow
{
    static readonly Lazy<HomeVisit> Visit = new(static () => new HomeVisit());

    public string Subject => subject;

    public string Aim => aim;

    public Task<Finding> Measure() => Task.FromResult(judge(Visit.Value));
}
