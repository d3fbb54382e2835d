namespace Server.Features;

/// <summary>The kinds of plays; the numbers are the client's.</summary>
public enum PlayMode
{
    Normal = 1,

    /// <summary>With a friend's character as the leader. It counts for no record and no mission.</summary>
    Trial = 2,
    Versus = 3,
    Tutorial = 4,
    Boss = 5,
}
