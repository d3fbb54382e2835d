namespace Tamrin.Ralto.Network;

/// <summary>What replies leave behind for the commands that follow.</summary>
public interface ISession
{
    DateTime ServerTime { get; set; }
    string? CommitLockToken { get; set; }
    CryptKeys CryptKeys { get; set; }
}
