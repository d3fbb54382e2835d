namespace Server.Features;

/// <summary>For what has to rest for a while before it can be had again.</summary>
static class Rests
{
    /// <summary>
    /// What is left of a rest, rounded up: the client asks again when its own count reaches 0. One that began in what is
    /// now the future, because the clock has gone back, doesn't count.
    /// </summary>
    public static int SecondsLeft(DateTime since, TimeSpan rest, DateTime now) =>
        since > now ? 0 : (int)Math.Ceiling(Math.Max((since + rest - now).TotalSeconds, 0));
}
