namespace Studio.Sounds;

/// <summary>A section at the place where a score plays it.</summary>
/// <param name="Start">In seconds.</param>
/// <param name="Step">The seconds of one step.</param>
sealed record Passage(string Name, Section Section, double Start, double Step)
{
    /// <summary>The step, from 0 on, in which something begins at this time.</summary>
    public int StepAt(double time) => (int)((time - Start) / Step + 0.01);
}
