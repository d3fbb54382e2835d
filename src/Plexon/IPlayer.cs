namespace Plexon;

/// <summary>How the platform reaches whoever plays. The game implements it; calls come on its main thread.</summary>
public interface IPlayer
{
    /// <summary>Asks for a yes or a no. The answer has to come, also when the question is taken away: then it is no.</summary>
    void Ask(string title, string text, Action<bool> answer);

    /// <summary>Shows one of the platform's documents over the game.</summary>
    void ShowBoard(string title, string html);
}
