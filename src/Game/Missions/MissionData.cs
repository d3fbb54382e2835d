namespace Lumo;

/// <summary>The player's missions, or those that a play has cleared. The server does all the counting.</summary>
public partial class MissionData : BaseData<MissionData>
{
    /// <summary>The daily missions are among these.</summary>
    public NormalMission[] NormalMissionList { get; set; } = [];
    public CharacterMission[] CharacterMissionList { get; set; } = [];
    public PanelMissionInfo[] PanelMissionInfoList { get; set; } = [];
    public TutorialMission[] TutorialMissionList { get; set; } = [];

    /// <summary>The panel sheet that the player has started, counted from 1; 0 is none.</summary>
    public int CurrentSheetID { get; set; }

    /// <summary>The player has joined the running event. Panel sheets rest meanwhile.</summary>
    public bool IsInEvent { get; set; }

    /// <summary>The picture of a reward, or none if it has no picture, such as furniture.</summary>
    /// <param name="spriteType">Matters only for characters.</param>
    public static Sprite? GetIncentiveSprite(int objectType, int objectID, CharacterResource.SpriteType spriteType) =>
        objectType switch
        {
            ResourceManager.ObjectType.Character => CharacterResourceManager.Inst.GetCharacterSprite(
                objectID,
                spriteType
            ),
            ResourceManager.ObjectType.Furniture => ResourceManager.Inst.GetSprite($"Furniture{objectID:00000}"),
            (>= ResourceManager.ObjectType.FirstCoin and <= ResourceManager.ObjectType.GachaPoint)
            or ResourceManager.ObjectType.Sweets => ResourceManager.Inst.GetIcon(
                objectType,
                objectID,
                ResourceManager.Size.L
            ),
            _ => null,
        };

    /// <summary>What the map doesn't mention stays as it is.</summary>
    public override MissionData SetData(DBResult r)
    {
        if (r.GetListResult("PANEL_MISSION") is not null)
            PanelMissionInfoList = ReadList<PanelMissionInfo>(r, "PANEL_MISSION", static (sheet, map) =>
                sheet.SetData(map)
            );
        CharacterMissionList = ReadMissions(r, "CHARACTER_MISSION", CharacterMissionList);
        NormalMissionList = ReadMissions(r, "NORMAL_MISSION", NormalMissionList);
        TutorialMissionList = ReadMissions(r, "TUTORIAL_MISSION", TutorialMissionList);
        CurrentSheetID = r.GetValue("CURRENT_SHEET_ID", CurrentSheetID);
        IsInEvent = r.GetValue("IS_IN_EVENT", IsInEvent ? 1 : 0) == 1;
        return this;
    }

    static T[] ReadMissions<T>(DBResult r, string key, T[] whenAbsent)
        where T : MissionBase, new() =>
        r.ContainsKey(key) ? ReadList<T>(r, key, static (mission, map) => mission.SetData(map)) : whenAbsent;

    static MissionIncentive[] ReadIncentives(DBResult r) =>
        ReadList<MissionIncentive>(r, "INCENTIVE", static (reward, map) => reward.SetData(map));

    /// <summary>A panel is known by its place in the list, so an entry that is no map still gets its record.</summary>
    static T[] ReadList<T>(DBResult r, string key, Action<T, DBResult> fill)
        where T : new()
    {
        return r.GetListResult(key) is { } rows ? [.. rows.Values.Select(Read)] : [];

        T Read(object? row)
        {
            var record = new T();
            fill(record, new DBResult(row as Dictionary<string, object?> ?? []));
            return record;
        }
    }
}
