using Category = Plexon.NewDocumentCountWithCategory.Category;

namespace Plexon.Local;

/// <summary>One entry of the notice board as it stands in the file; its text is a page of its own.</summary>
sealed record Document(string Id, Category Category, string Title) : Posting
{
    public string? Banner { get; init; }

    /// <summary>On its first day the board shows its hour, and 0:00 would look like a clock that has run out.</summary>
    protected override TimeSpan Hour => TimeSpan.FromHours(6);
}
