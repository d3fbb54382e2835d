namespace Server.Features;

/// <summary>
/// A play costs a heart. Hearts come back one by one up to five; bought and given ones go above that.
/// </summary>
public sealed class Hearts
{
    public const int Full = 5;
    public const int SecondsPerHeart = 900;
    public const int Max = 999;

    public int Count { get; set; }

    /// <summary>When the wait for the next heart began. It means nothing while the hearts are full.</summary>
    public DateTime Since { get; set; }

    /// <summary>Adds the hearts that have come back by now.</summary>
    public void Recover(DateTime now)
    {
        if (Count >= Full)
            return;
        var clockWasSetBack = now < Since;
        if (clockWasSetBack)
            Since = now;
        var recovered = (int)Math.Min((now - Since).TotalSeconds / SecondsPerHeart, Full - Count);
        Count += recovered;
        Since = Since.AddSeconds(recovered * SecondsPerHeart);
    }

    /// <summary>The seconds until the next heart, 0 when they are full.</summary>
    public int RestSeconds(DateTime now) => Count >= Full ? 0 : SecondsPerHeart - (int)(now - Since).TotalSeconds;

    /// <returns>How many there was no room for.</returns>
    public int Add(int count, DateTime now)
    {
        Recover(now);
        var added = Math.Min(count, Max - Count);
        Count += added;
        return count - added;
    }

    public bool TrySpend(DateTime now)
    {
        Recover(now);
        if (Count == 0)
            return false;
        if (Count >= Full)
            Since = now;
        Count--;
        return true;
    }
}
