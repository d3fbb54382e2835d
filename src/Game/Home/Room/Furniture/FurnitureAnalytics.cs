using static Lumo.UserInfoKpiData;

namespace Lumo;

/// <summary>Furniture in the analytics record of the player's state.</summary>
static class FurnitureAnalytics
{
    public static void AddFurniture(this UserInfoKpiData record, int furnitureID, L_STAT_CODE state) =>
        record.AddItemData($"{furnitureID}", $"{ResourceManager.ObjectType.Furniture}", L_CAT_CODE.FURNITURE, state);

    /// <summary>Adds the pieces that have left a room, and then those that have come into it.</summary>
    public static void AddMovedFurniture(this UserInfoKpiData record, int[] before, int[] after)
    {
        foreach (var piece in before.Except(after).Except([0]))
            record.AddFurniture(piece, L_STAT_CODE.OWN);
        foreach (var piece in after.Except(before).Except([0]))
            record.AddFurniture(piece, L_STAT_CODE.EQUIP);
    }
}
