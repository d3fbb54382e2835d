namespace Lumo;

public sealed partial class DataAdapter
{
    public List<TipsData> TipsDataList { get; set; } = [];
}
