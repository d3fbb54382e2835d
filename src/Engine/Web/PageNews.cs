namespace Engine;

/// <summary>What a call of a page's scripts has brought.</summary>
/// <param name="IsChanged">The page has to be laid out anew.</param>
/// <param name="Address">A tapped link's, if it is to be followed.</param>
sealed record PageNews(bool IsChanged, IReadOnlyList<string> Messages, string? Address = null);
