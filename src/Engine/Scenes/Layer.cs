namespace Engine;

/// <summary>Which cameras draw an object: a camera names the layers that it sees.</summary>
[Flags]
public enum Layer
{
    Default = 1,
    UI = 2,
    Room = 4,
    Common = 8,
    Error = 16,

    /// <summary>For a scene that is loaded beside another, and has a camera of its own.</summary>
    Stage = 32,
    All = Default | UI | Room | Common | Error | Stage,
}
