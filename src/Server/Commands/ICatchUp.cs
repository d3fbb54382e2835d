namespace Server.Commands;

/// <summary>
/// Applies what the passing of time has done to a player, before each command with <see cref="Access.Game"/>.
/// No timer touches the records: a world that was off for a month catches up here.
/// </summary>
public interface ICatchUp : IShare
{
    /// <summary>Leaves the record as it is while nothing is due, or every command would have to store it.</summary>
    void CatchUp(Call call);
}
