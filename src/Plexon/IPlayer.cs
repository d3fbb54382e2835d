namespace Plexon;

/// <summary>How the platform reaches whoever plays. The game implements it; calls come on its main thread.</summary>
public interface IPlayer
{
    /// <summary>The user key of whoever played last, as the game remembers it; empty if it doesn't.</summary>
    string LastUser { get; }

    /// <summary>Asks for a yes or a no. The answer has to come, also when the question is taken away: then it is no.</summary>
    void Ask(string title, string text, Action<bool> answer);

    /// <summary>Shows one of the platform's documents over the game.</summary>
    void ShowBoard(string title, string html);
}
