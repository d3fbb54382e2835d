namespace Plexon.Tests;

/// <summary>Someone who plays: answers questions as the test wants, and remembers what was shown.</summary>
public sealed class TestPlayer : IPlayer
{
    public Func<string, bool> Answers { get; set; } = _ => true;

    public string LastUser { get; set; } = "";

    public List<string> Questions { get; } = [];

    public List<(string Title, string Html)> Boards { get; } = [];

    public void Ask(string title, string text, Action<bool> answer)
    {
        Questions.Add(text);
        answer(Answers(text));
    }

    public void ShowBoard(string title, string html) => Boards.Add((title, html));
}
