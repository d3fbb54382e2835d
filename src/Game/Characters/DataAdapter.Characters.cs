namespace Lumo;

public sealed partial class DataAdapter
{
    /// <summary>Every character of the game, owned or not.</summary>
    public List<CharacterBaseData> AllCharacterBaseDataList { get; set; } = [];

    /// <summary>How many characters the player owns.</summary>
    public int UserCharacterNum { get; set; }
    public List<CharacterData> CharacterDataList { get; set; } = [];
    public CharacterData? MainCharacter { get; set; } = new();
    public CharacterData? SubCharacter { get; set; } = new();

    /// <summary>An owned character, or none. The id 0 stands for nobody and gives an empty record.</summary>
    public CharacterData? GetCharacterData(int id) =>
        id == 0 ? new CharacterData() : CharacterDataList.Find(character => character.ID == id);

    [ReadsHomeIndex]
    void TakeCharacters(DBResult result)
    {
        if (result.ContainsKey("ALL_CHARACTER_LIST"))
            AllCharacterBaseDataList = result.GetRecords<CharacterBaseData>("ALL_CHARACTER_LIST");
        UserCharacterNum = result.GetValue("USER_CHARACTER_NUM", 0);
        CharacterDataList = result.GetRecords<CharacterData>("CHARACTER_LIST");
        MainCharacter = GetCharacterData(result.GetValue("USER_CHARACTER_ID1", 0));
        SubCharacter = GetCharacterData(result.GetValue("USER_CHARACTER_ID2", 0));
    }
}
