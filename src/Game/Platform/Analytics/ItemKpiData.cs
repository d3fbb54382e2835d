namespace Lumo;

/// <summary>A change of an item, a piece of furniture or a character.</summary>
public sealed class ItemKpiData() : KpiDataBase(KpiEventName.ITEM)
{
    public enum L_TAG_CODE
    {
        CHANGE = 0,
        EVOLUTION = 1,
        REINFORCE = 2,
    }

    public enum L_ICAT_CODE
    {
        CONSUMPTION = 0,
        FURNITURE = 1,
        CHARACTER = 2,
    }

    public enum L_RSLT_CODE
    {
        SUCCESS = 0,
    }

    public enum L_RSN_CODE
    {
        NO_REASON = 0,
        SOCIAL_REWARD = 1,
        BUY_ITEM = 2,
        GACHA = 3,
        EVOLUTION_RESULT = 4,
        REINFORCE_RESULT = 5,
        USE_ITEM = 6,
        REINFORCE_MATARIAL = 7,
        ACHIEVE_MISSION = 8,
        FRIEND_PRESENT = 9,
        CHARACTER_PRESENT = 10,
        MAILBOX_IN_BULK = 11,
        LOGIN_BONUS = 12,
        EVENT_REWARD = 13,
        ADMIN_PRESENT = 14,
        DEFAULT_ITEM = 15,
        DEBUG = 16,
    }

    public string L_TAG { get; private set; } = "";
    public string L_ICAT { get; private set; } = "";
    public string L_ITEM { get; private set; } = "";
    public string L_ITEM_NM { get; private set; } = "";

    /// <summary>A character's level after growing, and before.</summary>
    public int L_ILV { get; private set; }
    public int L_ILV_S { get; private set; }

    /// <summary>The amount; less than zero when it was spent.</summary>
    public int L_ITEM_C { get; private set; }
    public string L_RSLT { get; private set; } = "";
    public string L_RSN { get; private set; } = "";
    public string L_RSN_DTL { get; private set; } = "";

    public static L_RSN_CODE GetReasonCodeByPresent(PresentData present)
    {
        if (!PresentReasons.Codes.TryGetValue(present.ReasonType, out var codes))
            Log.Error("対応していない理由: " + present.Name);
        return codes.Item;
    }

    public void SetDataForChange(
        L_ICAT_CODE categoryCode,
        string ID,
        string name,
        int amount,
        L_RSN_CODE reasonCode,
        string reasonDetailCode
    )
    {
        SetItem(L_TAG_CODE.CHANGE, categoryCode, ID, name, amount);
        (L_RSN, L_RSN_DTL) = (reasonCode.ToString(), reasonDetailCode);
    }

    public void SetDataForBuyingBoostItem(int boostItemID, string name) =>
        SetDataForChange(L_ICAT_CODE.CONSUMPTION, ToText(boostItemID), name, 1, L_RSN_CODE.BUY_ITEM, "");

    public void SetDataForUsingBoostItem(int boostItemID, string name) =>
        SetDataForChange(L_ICAT_CODE.CONSUMPTION, ToText(boostItemID), name, -1, L_RSN_CODE.USE_ITEM, "");

    public void SetDataForBoostTicketChange(int boostTicketID, string name) =>
        SetDataForUsingBoostItem(boostTicketID, name);

    /// <summary>A character's skill has grown.</summary>
    public void SetDataForReinforce(CharacterData charaData, int skillLevelBeforeEvent, int amount)
    {
        SetItem(L_TAG_CODE.REINFORCE, L_ICAT_CODE.CHARACTER, ToText(charaData.ID), charaData.NameRoma, amount);
        SetGrowth(charaData.SkillLV, skillLevelBeforeEvent, L_RSN_CODE.REINFORCE_RESULT);
    }

    /// <summary>A character's highest level has risen.</summary>
    public void SetDataForEvolution(CharacterData charaData, int LevelBeforeEvent, int amount)
    {
        SetItem(L_TAG_CODE.EVOLUTION, L_ICAT_CODE.CHARACTER, ToText(charaData.ID), charaData.NameRoma, amount);
        SetGrowth(charaData.LV, LevelBeforeEvent, L_RSN_CODE.EVOLUTION_RESULT);
    }

    public override void Clear()
    {
        (L_TAG, L_ICAT, L_ITEM, L_ITEM_NM) = ("", "", "", "");
        (L_ILV, L_ILV_S, L_ITEM_C) = (0, 0, 0);
        (L_RSLT, L_RSN, L_RSN_DTL) = ("", "", "");
    }

    void SetItem(L_TAG_CODE tag, L_ICAT_CODE category, string id, string name, int amount)
    {
        (L_TAG, L_ICAT) = (tag.ToString(), category.ToString());
        (L_ITEM, L_ITEM_NM, L_ITEM_C) = (id, name, amount);
    }

    void SetGrowth(int level, int levelBefore, L_RSN_CODE reason)
    {
        (L_ILV, L_ILV_S) = (level, levelBefore);
        (L_RSLT, L_RSN) = (nameof(L_RSLT_CODE.SUCCESS), reason.ToString());
    }
}
