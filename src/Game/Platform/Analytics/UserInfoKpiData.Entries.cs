/*
 * Holds the entries that a profile lists for changed characters and items, with the codes that
 * describe them. The CreateData methods turn game values into entries as a change is noted. L_MID
 * and L_CDT stay empty at that point and can be set later, because the profile's OnGetJsonData
 * copies its own values into each entry.
 */
namespace Lumo;

public sealed partial class UserInfoKpiData
{
    public enum L_CAT_CODE
    {
        CONSUMPTION = 0,
        FURNITURE = 1,
    }

    /// <summary>
    /// Entries carry the member's name as text, so a renamed member changes the report.
    /// </summary>
    public enum L_STAT_CODE
    {
        OWN = 0,
        EQUIP = 1,
        DELETE = 2,
    }

    /// <summary>A character in the profile.</summary>
    public sealed record L_CHARData
    {
        public string L_MID { get; set; } = "";

        /// <summary>Always empty: characters have no unique ids, but the analytics format has the member.</summary>
        public string L_CUID { get; init; } = "";
        public required string L_CID { get; init; }
        public required string L_LEV { get; init; }
        public int L_EXP { get; init; }
        public int L_SKILL_EXP { get; init; }
        public required string L_STAT { get; init; }

        /// <summary>The skill's level.</summary>
        public int L_LV { get; init; }
        public string L_CDT { get; set; } = "";

        /// <summary>
        /// Takes the values as they are now, so growth after this call needs another entry. L_LEV
        /// is the character's level as text, L_LV the skill's as a number.
        /// </summary>
        public static L_CHARData CreateData(CharacterData data, L_STAT_CODE statusCode) =>
            new()
            {
                L_CID = $"{data.ID}",
                L_LEV = $"{data.LV}",
                L_EXP = data.EXP,
                L_SKILL_EXP = data.SkillEXP,
                L_STAT = statusCode.ToString(),
                L_LV = data.SkillLV,
            };
    }

    /// <summary>An item or a piece of furniture in the profile.</summary>
    public sealed record L_ITEMData
    {
        public string L_MID { get; set; } = "";
        public required string L_IUID { get; init; }
        public required string L_IID { get; init; }
        public required string L_CAT { get; init; }
        public required string L_STAT { get; init; }
        public string L_CDT { get; set; } = "";

        /// <summary>
        /// The profile's own callers pass the item's id as uid and its object type as ID: a piece
        /// of furniture with id 12 gets L_IUID "12", and L_IID is the number of
        /// ObjectType.Furniture.
        /// </summary>
        public static L_ITEMData CreateData(string uid, string ID, L_CAT_CODE categoryCode, L_STAT_CODE statusCode) =>
            new()
            {
                L_IUID = uid,
                L_IID = ID,
                L_CAT = categoryCode.ToString(),
                L_STAT = statusCode.ToString(),
            };
    }
}
