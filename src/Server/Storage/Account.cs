namespace Server.Storage;

/// <summary>One stored player.</summary>
/// <param name="Replies">How many replies have been kept so far, which gives the next one its row.</param>
public sealed record Account(int UserId, long Replies, byte[] Document);
