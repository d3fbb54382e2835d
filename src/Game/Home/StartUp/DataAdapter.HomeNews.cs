namespace Lumo;

public sealed partial class DataAdapter
{
    internal HomeNews HomeNews { get; } = new();

    [ReadsHomeIndex]
    void TakeHomeNews(DBResult result) => HomeNews.Take(result);
}
