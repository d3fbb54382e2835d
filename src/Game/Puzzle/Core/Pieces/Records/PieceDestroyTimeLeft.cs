namespace Lumo;

/// <summary>The countdown that takes a piece off the board.</summary>
public sealed class PieceDestroyTimeLeft
{
    /// <summary>The countdown has begun.</summary>
    public bool IsDestroyed { get; private set; }

    public float TimeLeft { get; private set; }

    /// <summary>Begins the countdown, or makes it longer. One that has run out stays so.</summary>
    public void SetTimeLeft(float delay)
    {
        IsDestroyed = true;
        if (TimeLeft >= 0)
            TimeLeft += delay;
    }

    /// <summary>Counts one physics step. True once the piece is due.</summary>
    public bool OnFxiedUpdate()
    {
        if (!IsDestroyed)
            return false;
        if (TimeLeft < 0)
            return true;
        TimeLeft -= Time.Step;
        return false;
    }
}
