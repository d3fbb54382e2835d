using static Lumo.ItemKpiData;

namespace Lumo;

// Changes of what the player has: each is told at once, and noted for the next profile.
public sealed partial class UserInfoKpiData
{
    /// <summary>Tells of items or tickets that have come or gone.</summary>
    /// <param name="objectType">One of <see cref="ResourceManager.ObjectType"/>.</param>
    /// <param name="amount">Less than 0 for what was spent.</param>
    public void TellOfChange(int objectType, int id, string name, int amount, L_RSN_CODE reason)
    {
        var record = new ItemKpiData();
        record.SetDataForChange(L_ICAT_CODE.CONSUMPTION, ToText(id), name, amount, reason, "");
        record.Send();
        var status = amount > 0 ? L_STAT_CODE.OWN : L_STAT_CODE.DELETE;
        AddItemData(ToText(id), ToText(objectType), L_CAT_CODE.CONSUMPTION, status);
    }

    public void TellOfSweets(int id, int amount, L_RSN_CODE reason) =>
        TellOfChange(ResourceManager.ObjectType.Sweets, id, UserSweetsData.NameOf(id), amount, reason);

    public void TellOfNewFurniture(int id, string name, L_RSN_CODE reason)
    {
        var record = new ItemKpiData();
        record.SetDataForChange(L_ICAT_CODE.FURNITURE, ToText(id), name, 1, reason, "");
        record.Send();
        AddFurniture(id, L_STAT_CODE.OWN);
    }

    /// <summary>Notes the pieces that have left a room, and then those that have come into it.</summary>
    public void AddMovedFurniture(int[] before, int[] after)
    {
        foreach (var piece in before.Except(after).Except([0]))
            AddFurniture(piece, L_STAT_CODE.OWN);
        foreach (var piece in after.Except(before).Except([0]))
            AddFurniture(piece, L_STAT_CODE.EQUIP);
    }

    public void TellOfNewCharacter(CharacterData character, L_RSN_CODE reason, string reasonDetail = "")
    {
        var record = new ItemKpiData();
        var (id, name) = (ToText(character.ID), character.NameRoma);
        record.SetDataForChange(L_ICAT_CODE.CHARACTER, id, name, 1, reason, reasonDetail);
        record.Send();
        AddCharacterData(character, L_STAT_CODE.OWN);
    }

    public void TellOfGrownSkill(CharacterData character, int skillLevelBefore)
    {
        var record = new ItemKpiData();
        record.SetDataForReinforce(character, skillLevelBefore, amount: 1);
        record.Send();
        AddCharacterData(character, L_STAT_CODE.OWN);
    }

    void AddFurniture(int id, L_STAT_CODE status) =>
        AddItemData(ToText(id), ToText(ResourceManager.ObjectType.Furniture), L_CAT_CODE.FURNITURE, status);
}
