using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>What the client says of itself when it makes or finds its account.</summary>
public sealed record Device(Provider ProviderId, [MaxLength(1024)] string OsInformation);
