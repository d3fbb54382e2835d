namespace Server.Commands;

/// <summary>Ends a command with a code and a message for the player; nothing that it changed is kept.</summary>
public sealed class CommandFailure(int code, string message, DialogKind dialog = DialogKind.Close) : Exception(message)
{
    public int Code { get; } = code;

    public DialogKind Dialog { get; } = dialog;

    /// <summary>For what no unchanged client ever sends.</summary>
    public static CommandFailure InvalidAccess() =>
        new(ResultCode.InvalidAccess, "不正なアクセスです\nタイトルに戻ります");

    public static CommandFailure NoAccount() =>
        new(ResultCode.InvalidAccount, "プレイヤーのデータがありません\nタイトルに戻ります");
}
