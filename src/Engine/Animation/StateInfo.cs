namespace Engine;

/// <summary>Where an animator stands in a state.</summary>
/// <param name="Hash">The state's name as a number; 0 when there is no such state.</param>
/// <param name="NormalizedTime">Rounds played: 0.5 is half way, and it goes on growing behind 1 when the clip is over.</param>
/// <param name="Length">Seconds of one round at the animator's speed 1.</param>
public readonly record struct StateInfo(string Name, int Hash, string Tag, float NormalizedTime, float Length)
{
    /// <summary>What an animator without a state tells: no name, and a clip that is over.</summary>
    public static readonly StateInfo None = new("", 0, "", 1, 0);
}
