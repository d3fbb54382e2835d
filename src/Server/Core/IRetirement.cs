namespace Server.Features;

/// <summary>
/// Fits a feature's part of every record to the tables when the server starts, so that no command meets an id that they
/// no longer have.
/// </summary>
public interface IRetirement : IShare
{
    /// <summary>Puts things that have left the tables into <paramref name="retired"/>, and takes back those that have returned.</summary>
    void Fit(PlayerRecord player, RetiredThings retired, MasterData master);
}
