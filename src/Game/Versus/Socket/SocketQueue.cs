using System.Text.Json;

namespace Lumo;

/// <summary>One frame on a battle's socket.</summary>
public sealed record SocketQueue
{
    static readonly JsonSerializerOptions Form = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        RespectNullableAnnotations = true,
    };

    public int PoolID { get; init; }
    public int GameID { get; init; }

    /// <summary>The sender's key.</summary>
    public string Mid { get; init; } = "";
    public string Cmd { get; init; } = "";

    /// <summary>What the server has to say for the log.</summary>
    public string Msg { get; init; } = "";
    public SocketQueueGameData? Data { get; init; }

    /// <summary>None if the text is no frame.</summary>
    public static SocketQueue? Read(ReadOnlySpan<byte> json)
    {
        try
        {
            return JsonSerializer.Deserialize<SocketQueue>(json, Form);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public byte[] Write() => JsonSerializer.SerializeToUtf8Bytes(this, Form);

    /// <summary>The commands that only a game sends.</summary>
    public static class QueueServerCommand
    {
        public const string INIT = "init";
        public const string READY = "ready";
        public const string STARTED = "started";
    }

    /// <summary>The commands that a game receives; some it sends too.</summary>
    public static class QueueClientCommand
    {
        public const string INITED = "inited";
        public const string READIED = "readied";
        public const string START = "start";
        public const string SYNC = "sync";
        public const string GAMEOVER = "gameover";
        public const string END = "end";
        public const string SKIP = "skip";
        public const string PING = "ping";
        public const string PINGED = "pinged";
        public const string ERROR = "err";
    }

    /// <summary>The sender's side of the battle; see <see cref="MultiPlayGameData"/>.</summary>
    public sealed record SocketQueueGameData
    {
        public float GameTime { get; init; }
        public int TotalSendAttackPoint { get; init; }
        public int TotalSendJammerPoint { get; init; }
        public int MineShieldCount { get; init; }
        public int MineActionCount { get; init; }
        public int[] MineMiniMap { get; init; } = [];
        public bool IsGiveUp { get; init; }

        /// <summary>One state for two that wait to be sent: the later one, without losing points or a giving up.</summary>
        public SocketQueueGameData Merge(SocketQueueGameData later) =>
            later with
            {
                GameTime = Math.Max(GameTime, later.GameTime),
                TotalSendAttackPoint = Math.Max(TotalSendAttackPoint, later.TotalSendAttackPoint),
                TotalSendJammerPoint = Math.Max(TotalSendJammerPoint, later.TotalSendJammerPoint),
                IsGiveUp = IsGiveUp || later.IsGiveUp,
            };
    }
}
