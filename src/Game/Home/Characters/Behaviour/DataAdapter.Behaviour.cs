namespace Lumo;

public sealed partial class DataAdapter
{
    public List<CharacterStateModesData> CharacterStateModesDataList { get; set; } = [];
    public List<CharacterStateModesMatrixData> CharacterStateModesMatrixDataList { get; set; } = [];
}
