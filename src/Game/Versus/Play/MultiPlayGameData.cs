namespace Lumo;

/// <summary>What the two sides of a versus play know of each other. Points travel as totals, so a lost frame loses none.</summary>
public sealed class MultiPlayGameData
{
    public const int Cells = 49;

    /// <summary>Seconds in which an attack that has come can still be cancelled.</summary>
    const float AttackDelay = 5;

    /// <summary>An attack blinks for so long before it lands.</summary>
    const float BlinkSeconds = 0.5f;

    public int TotalSendAttackPoint { get; set; }
    public int TotalSendJammerPoint { get; set; }
    public int TotalReceiveAttackPoint { get; private set; }
    public int TotalReceiveJammerPoint { get; private set; }

    /// <summary>The attacks on their way to the board, the oldest first.</summary>
    public List<AttackPointBall> ReceivedAttackPointBallList { get; } = [];

    /// <summary>What the rival's last state has added to its totals; 0 or less if nothing.</summary>
    public int LastAttackPointDiff { get; private set; }
    public int LastJammerPointDiff { get; private set; }

    public MultiPlayGameUserData Mine { get; } = new();
    public MultiPlayGameUserData Opponent { get; } = new();

    /// <summary>The points that are about to land.</summary>
    public int BlinkingPoints { get; private set; }

    /// <summary>The player's side as it goes out.</summary>
    public SocketQueue.SocketQueueGameData Describe(float gameTime) =>
        new()
        {
            GameTime = gameTime,
            TotalSendAttackPoint = TotalSendAttackPoint,
            TotalSendJammerPoint = TotalSendJammerPoint,
            MineShieldCount = Mine.ShieldCount,
            MineActionCount = Mine.ActionCount,
            MineMiniMap = [.. Mine.MiniMap],
            IsGiveUp = Mine.IsGiveUp,
        };

    /// <summary>Takes over the rival's side.</summary>
    public void Receive(SocketQueue.SocketQueueGameData queueData)
    {
        LastAttackPointDiff = queueData.TotalSendAttackPoint - TotalReceiveAttackPoint;
        LastJammerPointDiff = queueData.TotalSendJammerPoint - TotalReceiveJammerPoint;
        TotalReceiveAttackPoint += Math.Max(LastAttackPointDiff, 0);
        TotalReceiveJammerPoint += Math.Max(LastJammerPointDiff, 0);
        if (LastAttackPointDiff > 0)
            ReceivedAttackPointBallList.Add(new() { TimeLeft = AttackDelay, Point = LastAttackPointDiff });
        (Opponent.GameTime, Opponent.IsGiveUp) = (queueData.GameTime, queueData.IsGiveUp);
        (Opponent.ShieldCount, Opponent.ActionCount) = (queueData.MineShieldCount, queueData.MineActionCount);
        if (queueData.MineMiniMap is { Length: Cells } map)
            Opponent.MiniMap = map;
        Opponent.IsUpdate = true;
    }

    /// <summary>Lets the attacks come nearer, and gives the points that land. Those held back by a guard land after it.</summary>
    public int GetConsumeAttackPointOnUpdate(float deltaTime, bool isGuard)
    {
        var landed = BlinkingPoints = 0;
        foreach (var ball in ReceivedAttackPointBallList)
        {
            ball.TimeLeft -= deltaTime;
            if (isGuard)
                continue;
            if (ball.TimeLeft <= 0)
                (landed, ball.Point) = (landed + ball.Point, 0);
            else if (ball.TimeLeft < BlinkSeconds)
                BlinkingPoints += ball.Point;
        }
        RemoveEmptyBalls();
        return landed;
    }

    /// <summary>Takes points off the attacks, the oldest first.</summary>
    public void CancelUnconsumedAttackPoint(int count)
    {
        foreach (var ball in ReceivedAttackPointBallList)
        {
            var taken = Math.Min(count, ball.Point);
            (ball.Point, count) = (ball.Point - taken, count - taken);
        }
        RemoveEmptyBalls();
        BlinkingPoints = ReceivedAttackPointBallList.Count(static ball => ball.TimeLeft < BlinkSeconds);
    }

    void RemoveEmptyBalls() => ReceivedAttackPointBallList.RemoveAll(static ball => ball.Point == 0);

    public sealed class AttackPointBall
    {
        /// <summary>Seconds until it reaches the board.</summary>
        public float TimeLeft { get; set; }
        public int Point { get; set; }
    }

    public sealed class MultiPlayGameUserData
    {
        /// <summary>Counts up until both sides are there, and is then the time on the play's clock.</summary>
        public float GameTime { get; set; }

        /// <summary>The side has lost.</summary>
        public bool IsGiveUp { get; set; }

        /// <summary>-1 before the first count.</summary>
        public int ShieldCount { get; set; } = -1;
        public int ActionCount { get; set; } = -1;

        /// <summary>A <see cref="PuzzleMiniMapController.MiniPieceType"/> for each place, from the lowest half row up.</summary>
        public int[] MiniMap { get; set; } = new int[Cells];

        /// <summary>Something has changed since the last frame.</summary>
        public bool IsUpdate { get; set; }

        /// <summary>Rounded up, so that one shield shows and only a full board makes 100.</summary>
        public int ShieldPercent => (int)Math.Ceiling(ShieldCount * 100.0 / Cells);
    }
}
