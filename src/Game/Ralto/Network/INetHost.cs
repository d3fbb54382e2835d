namespace Tamrin.Ralto.Network;

/// <summary>What the command queue needs of the game: addresses, credentials, and dialogs for failures.</summary>
public interface INetHost
{
    ISession Session { get; }
    ClientVersions Versions { get; }

    /// <summary>Takes ordinary commands.</summary>
    string ServerURL { get; }

    /// <summary>Takes the commands that carry no commit-lock token.</summary>
    string ServerURLWithNoCheck { get; }

    /// <summary>The platform's key for the player, empty before sign-in.</summary>
    string MID { get; }

    /// <summary>The platform's proof that it is the player, empty before sign-in.</summary>
    string AccessToken { get; }

    /// <summary>
    /// Asks the platform where the server is, and whether the game may talk to it now. The answer is none, or the notice
    /// that stands in the way (an update, maintenance) as the routine that shows it, which ends only when the player may
    /// go on.
    /// </summary>
    void CheckNotices(Action<IEnumerator<Wait>?> onAnswer);

    /// <summary>Whether an error dialog waits for its answer.</summary>
    bool IsErrorOpen { get; }

    /// <summary>Opens an error dialog. The connecting sign and a running change of scene stop for it.</summary>
    /// <param name="kind">Which buttons it has, as the server's replies count them.</param>
    void ShowError(int kind, string code, string message, Action onAnswer);

    /// <summary>Runs a stopped change of scene again, and shows the sign again if the command is sent again.</summary>
    void Resume(bool sendsAgain);

    void ReturnToTitle();
}
