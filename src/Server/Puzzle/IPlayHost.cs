namespace Server.Features;

/// <summary>A feature with a mode of play of its own, such as versus. Without its host such a mode can't be started.</summary>
public interface IPlayHost : IShare
{
    PlayMode Mode { get; }

    /// <summary>Takes what the play costs in place of a heart, or refuses the start.</summary>
    void Admit(Call call);
}
