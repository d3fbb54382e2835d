namespace Studio.Building;

/// <summary>Ends the work on a file, or on a line of it, because of a mistake there.</summary>
public sealed class MistakeException(Mistake mistake) : Exception(mistake.ToString())
{
    public Mistake Mistake { get; } = mistake;
}
