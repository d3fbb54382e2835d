namespace Lumo;

public sealed partial class DataAdapter
{
    /// <summary>The characters in the room; 0 is none.</summary>
    public int RoomAppearCharacter1 { get; set; }
    public int RoomAppearCharacter2 { get; set; }

    /// <summary>When the room's characters last greeted.</summary>
    public DateTime LastGreetingTime { get; set; } = Time.Date;

    /// <summary>For each character the action levels that its intimacy has unlocked, until the room announces them.</summary>
    public Dictionary<int, List<int>> IntimacyUpActionReleaseCharacterList { get; set; } = [];

    /// <summary>Reads the reply to a stroke or to sweets, and gives the character's new record.</summary>
    internal CharacterData? TakeIntimacy(DBResult result)
    {
        TakeReleasedActions(result);
        var record = result.GetRecord<CharacterData>("CHARACTER_DATA");
        var index = CharacterDataList.FindIndex(character => character.ID == record?.ID);
        if (record is null || index < 0)
            return null;
        CharacterDataList[index] = record;
        if (MainCharacter?.ID == record.ID)
            MainCharacter = record;
        if (SubCharacter?.ID == record.ID)
            SubCharacter = record;
        return record;
    }

    [ReadsHomeIndex]
    void TakeRoomCharacters(DBResult result)
    {
        RoomAppearCharacter1 = result.GetValue("ROOM_CHARACTER1", 0);
        RoomAppearCharacter2 = result.GetValue("ROOM_CHARACTER2", 0);
        LastGreetingTime = ServerTime;
        TakeReleasedActions(result);
    }

    void TakeReleasedActions(DBResult result)
    {
        foreach (var release in result.GetRows("CHARACTER_ACTION_RELEASE_LIST"))
        {
            var id = release.GetValue("ID", 0);
            IntimacyUpActionReleaseCharacterList.TryAdd(id, []);
            IntimacyUpActionReleaseCharacterList[id].Add(release.GetValue("LV", 0));
        }
    }
}
