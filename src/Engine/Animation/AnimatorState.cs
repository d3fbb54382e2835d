namespace Engine;

/// <summary>One state of an animator: its clip and its transitions.</summary>
public sealed record AnimatorState(string Name)
{
    /// <summary>A number that stands for the name, the same in every run.</summary>
    public int Hash { get; } = Animator.HashOf(Name);

    public string Tag { get; init; } = "";

    /// <summary>A state without a clip is over at once; everything then stands as the template says.</summary>
    public AnimationClip? Clip { get; init; }

    public float Speed { get; init; } = 1;

    public bool IsLooping { get; init; }

    /// <summary>Seconds of one round at the animator's speed 1.</summary>
    public float Length => Clip is null ? 0 : Clip.Length / Speed;

    internal int Index { get; init; }

    internal AnimatorTransition[] Transitions { get; init; } = [];
}
