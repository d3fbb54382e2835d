using Server.Storage;

namespace Server.Commands;

/// <summary>Ends a command with a code and a message for the player; nothing that it changed is kept.</summary>
public sealed class CommandFailure(ResultCode code, string message) : Exception(message)
{
    const int LongestKey = 40;

    public ResultCode Code { get; } = code;

    /// <summary>What the log says of it, where that is more than the player's message.</summary>
    public string? Cause { get; private init; }

    /// <summary>
    /// For a posted value that doesn't fit its command. The value itself is never repeated: it may be a secret.
    /// </summary>
    /// <param name="fault">Goes on from the key, like "is missing".</param>
    public static CommandFailure BadKey(string key, string fault)
    {
        var shown = key[..Math.Min(key.Length, LongestKey)];
        return new(ResultCode.BadValue, $"受け取れないデータが届きました\n({shown})") { Cause = $"{shown} {fault}" };
    }

    /// <summary>For what no unchanged client ever sends.</summary>
    public static CommandFailure InvalidAccess() =>
        new(ResultCode.InvalidAccess, "このアクセスは受け付けられません\nタイトルに戻ります");

    /// <summary>For an error of the server's own. It is named if only the player can mend it.</summary>
    public static CommandFailure Of(Exception error)
    {
        var reason =
            SqliteErrors.IsFullDisk(error) ? "空き容量が不足しています\n不要なファイルを消してください"
            : SqliteErrors.IsReplaced(error) ? "セーブデータが外から変更されました\nゲームを一度終了してください"
            : "サーバーでエラーが発生しました";
        return new(ResultCode.ExceptionAbort, $"{reason}\nタイトルに戻ります");
    }

    public static CommandFailure NoAccount() =>
        new(ResultCode.InvalidAccount, "プレイヤーのデータがありません\nタイトルに戻ります");
}
