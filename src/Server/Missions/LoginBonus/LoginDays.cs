namespace Server.Features;

/// <summary>The days on which the player came to the home screen, as far as rewards go.</summary>
public sealed class LoginDays
{
    public DateOnly Last { get; set; }

    /// <summary>The day reached in the cycle of regular rewards, from 1.</summary>
    public int Day { get; set; }

    /// <summary>The campaign whose rewards the player is collecting, and the day reached in it.</summary>
    public int Campaign { get; set; }

    public int CampaignDay { get; set; }

    /// <summary>Opals of a bought daily pack that are still to come, and the day on which the last ones came.</summary>
    public int OpalsToCome { get; set; }

    public int OpalDays { get; set; }

    public DateOnly LastOpals { get; set; }
}
