using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>Somebody on the platform who doesn't play yet.</summary>
public sealed class Invitee
{
    [Range(1, 1000)]
    public required int Id { get; init; }

    public required string Name { get; init; }

    /// <summary>The character on the profile picture.</summary>
    public required int Picture { get; init; }

    /// <summary>The platform's key of the person.</summary>
    public string Key() => $"invitee-{Id}";

    public Reply AsReply(Call call) =>
        new()
        {
            ["NAME"] = Name,
            ["PROVIDER_KEY"] = Key(),
            ["ICON_URL"] = call.Portrait(Picture),
        };
}
