using Category = Plexon.NewDocumentCountWithCategory.Category;

namespace Plexon.Local;

/// <summary>One entry of the notice board as it stands in the file; its text is a page of its own.</summary>
sealed record Document(string Id, Category Category, string Title) : Posting
{
    public string? Banner { get; init; }
}
