namespace Game.Tests;

/// <summary>The game around the queue, with a player who answers when the test says so.</summary>
sealed class FakeHost : INetHost
{
    Action? _answer;

    public ISession Session { get; } = new DataAdapter();
    public ClientVersions Versions => new(Lumo.App.Environment.AppVersion, MasterData: 0, AssetBundles: "");
    public string ServerURL => Lumo.App.Environment.ServerURL;
    public string ServerURLWithNoCheck => Lumo.App.Environment.ServerURLWithNoCheck;
    public string MID { get; init; } = "player";
    public string AccessToken { get; init; } = "token";

    /// <summary>What stands in the way of the next command.</summary>
    public IEnumerator<Wait>? Notice { get; set; }

    /// <summary>All that the player was told: kind, code, message.</summary>
    public List<(int Kind, string Code, string Message)> Errors { get; } = [];
    public bool IsErrorOpen { get; set; }
    public int ReturnsToTitle { get; private set; }

    public void CheckNotices(Action<IEnumerator<Wait>?> onAnswer) => onAnswer(Notice);

    public void ShowError(int kind, string code, string message, Action onAnswer)
    {
        Errors.Add((kind, code, message));
        (_answer, IsErrorOpen) = (onAnswer, true);
    }

    /// <summary>The player closes the open dialog.</summary>
    public void Answer()
    {
        var answer = _answer!;
        (_answer, IsErrorOpen) = (null, false);
        answer();
    }

    public void Resume(bool sendsAgain) { }

    public void ReturnToTitle() => ReturnsToTitle++;
}
