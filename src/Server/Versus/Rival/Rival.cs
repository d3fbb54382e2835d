namespace Server.Features;

/// <summary>
/// The server's own opponent. It plays a board of its own by a player's rules, so its attacks come with its chains, and
/// shields hinder it as they do anybody. The battle calls it once a tick.
/// </summary>
/// <param name="pace">Its taps a second.</param>
sealed partial class Rival(MasterData master, double pace, Random random)
{
    const float TickSeconds = 1f / Battle.TicksPerSecond;

    // Before the start both sides count up together.
    const float CountFrom = 1;
    const float CountTo = 5;
    const float PlaySeconds = 60;

    readonly RivalBoard _board = new(random);
    float _count = CountFrom;
    float _clock = PlaySeconds;
    BoardState _player = BoardState.None;
    bool _hasBegun;

    bool HasLost => _board.Shields == BoardState.Cells;

    /// <summary>Takes the player's latest state.</summary>
    public void Hear(BoardState player)
    {
        // The player's time rises until the start, and falls once the board is open.
        _hasBegun |= player.GameTime < _player.GameTime && _player.GameTime > CountTo + 1;
        Suffer(
            attacks: player.TotalSendAttackPoint - _player.TotalSendAttackPoint,
            jammerSeconds: player.TotalSendJammerPoint - _player.TotalSendJammerPoint
        );
        _player = player;
    }

    /// <summary>Plays for one tick, and tells how it stands then.</summary>
    public BoardState Play()
    {
        _count = Math.Min(_count + TickSeconds, CountTo);
        if (_cutIn > 0)
            _cutIn -= TickSeconds;
        else if (_hasBegun && !HasLost && !_player.IsGiveUp)
        {
            _clock = Math.Max(_clock - TickSeconds, 0);
            TakeShields();
            BurnFuses();
            Think();
        }
        return new(
            _hasBegun ? _clock : _count,
            _attacksSent,
            _jammerSent,
            _board.Shields,
            MineActionCount: -1,
            _board.Map(IsJammed),
            HasLost
        );
    }
}
