namespace Plexon.Local;

/// <summary>What the game's own notice board shows.</summary>
sealed class BoardFile
{
    public List<Document> Documents { get; init; } = [];
    public List<Banner> Banners { get; init; } = [];
}
