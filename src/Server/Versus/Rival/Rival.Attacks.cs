namespace Server.Features;

// What the rival sends and suffers. The numbers are those of the client's settings, and of the items' scripts.
sealed partial class Rival
{
    const int FullGauge = 100;
    const int GaugePerLink = 10;
    const int GaugePerPom = 20;

    /// <summary>Seconds in which an attack that has come can still be cancelled.</summary>
    const float AttackDelay = 5;
    const int ShieldsOfPinch = 30;

    /// <summary>Once the clock has run out shields rain, and each gap is this much of the one before.</summary>
    const float RainQuickening = 0.98f;

    const int JammerItem = 9920;
    const int GuardItem = 9921;
    const int JammerSeconds = 3;
    const int GuardSeconds = 5;

    /// <summary>When each of the player's attacks becomes a shield, by <see cref="_played"/>.</summary>
    readonly Queue<float> _incoming = [];

    /// <summary>Seconds since the board opened.</summary>
    float _played;
    float _gauge;
    float _jammedUntil;
    float _guardedUntil;
    float _rainGap = 1;
    float _nextRain = PlaySeconds + 1;
    int _attacksSent;
    int _jammerSent;

    /// <summary>What a leader's points make of all that a move brings the gauge.</summary>
    float Strength => master.Versus.Point / 50f + 0.5f;

    bool IsJammed => _played < _jammedUntil;

    /// <summary>A full gauge cancels the oldest attack that waits, or else sends one.</summary>
    void Charge(float amount)
    {
        for (_gauge += amount; _gauge >= FullGauge; _gauge -= FullGauge)
        {
            if (!_incoming.TryDequeue(out _))
                _attacksSent++;
        }
    }

    /// <summary>The items behind the guard fill the gauge once, twice and so on.</summary>
    void Use(int item)
    {
        if (item == JammerItem)
            _jammerSent += JammerSeconds;
        else if (item == GuardItem)
            _guardedUntil = Math.Max(_guardedUntil, _played) + GuardSeconds;
        else
            Charge((item - GuardItem) * FullGauge);
    }

    void Suffer(int attacks, int jammerSeconds)
    {
        // More than could ever be cancelled or placed is not kept.
        for (; attacks > 0 && _incoming.Count < 10 * BoardState.Cells; attacks--)
            _incoming.Enqueue(_played + AttackDelay);
        if (jammerSeconds > 0)
            _jammedUntil = Math.Max(_jammedUntil, _played) + jammerSeconds;
    }

    void TakeShields()
    {
        _played += TickSeconds;
        var count = 0;
        for (; _played >= _guardedUntil && _incoming.TryPeek(out var due) && due <= _played; count++)
            _incoming.Dequeue();
        if (_played >= _nextRain)
        {
            _nextRain += _rainGap *= RainQuickening;
            count++;
        }
        if (count > 0)
            _board.Cover(count);
    }
}
