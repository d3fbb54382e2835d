namespace Server.Storage;

/// <summary>One stored player.</summary>
/// <param name="Replies">How many replies have been kept so far, which says where the next one goes.</param>
public sealed record Account(int UserId, long Replies, byte[] Document);
