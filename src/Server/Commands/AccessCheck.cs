using Server.Files;

namespace Server.Commands;

/// <summary>
/// Refuses commands that come through the wrong endpoint, without a valid sign-in, or from an old client.
/// </summary>
public sealed class AccessCheck(ServerSettings settings, Signer signer, MasterData master, PackageFolder packages)
{
    public void Check(Request request, Access access, bool isTitle, DateTime now)
    {
        if (isTitle == (access == Access.Game) || (request.Command.StartsWith("Test/") && !settings.Developer))
            throw CommandFailure.InvalidAccess();
        if (access == Access.Open)
            return;
        if (!IsMid(request.Mid) || !signer.ProvesSignIn(request.SignInToken, request.Mid, now))
            throw new CommandFailure(ResultCode.TokenInvalid, "ログインの期限が切れました\nタイトルに戻ります");
        if (IsOlder(request.AppVersion, settings.LeastAppVersion))
            throw new CommandFailure(ResultCode.AppVersionUp, "新しいバージョンがあります\nゲームを更新してください");
        if (access == Access.Game)
            CheckContent(request);
    }

    /// <summary>Both refusals lead to the title screen, where the client fetches the new packages and tables.</summary>
    void CheckContent(Request request)
    {
        if (request.PackageVersion != packages.Version)
            throw new CommandFailure(ResultCode.ResourceVersionUp, "新しいデータがあります\nタイトルに戻ります");
        if (request.MasterVersion != master.Version.ToString())
            throw new CommandFailure(ResultCode.MasterDataVersionUp, "ゲームの情報が変わりました\nタイトルに戻ります");
    }

    static bool IsOlder(string version, string least) =>
        Version.TryParse(least, out var wanted) && !(Version.TryParse(version, out var given) && given >= wanted);

    static bool IsMid(string mid) =>
        mid.Length is > 0 and <= 64 && mid.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-');
}
