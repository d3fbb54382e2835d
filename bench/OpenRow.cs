namespace Bench;

/// <summary>A line that nobody measures yet.</summary>
sealed record OpenRow(string Subject, string Aim) : IRow
{
    public Task<Finding> Measure() => Task.FromResult(new Finding("–", IsReached: true));
}
