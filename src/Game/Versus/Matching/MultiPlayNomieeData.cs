/*
 * Reads a reply about friend challenges into a result flag and a dictionary of records. The outer
 * SetData builds a new record for each key of NOMINEE_DATA, and the record's own SetData fills it
 * from the nested map. Values that a reply lacks fall back to defaults instead of keeping what was
 * there before.
 */
namespace Lumo;

/// <summary>How challenges between friends stand.</summary>
public sealed class MultiPlayNomieeData : BaseData<MultiPlayNomieeData>
{
    public enum NomineeStatus
    {
        None = 0,

        /// <summary>The challenged player has accepted.</summary>
        Apply = 1,
    }

    /// <summary>
    /// These numbers are separate from MultiPlayProgress: Start is 1 here but 4 there, so one can't
    /// be cast to the other.
    /// </summary>
    public enum NominatorStatus
    {
        Entry = 0,
        Start = 1,
        Cancel = 90,
    }

    /// <summary>False if the server knows no such challenge.</summary>
    public bool NomineeResult { get; private set; }

    /// <summary>By the challenger's key.</summary>
    public Dictionary<string, MultiPlayNominatorData> NominatorDict { get; private set; } = [];

    public override MultiPlayNomieeData SetData(DBResult r)
    {
        NomineeResult = r.GetValue("NOMINEE_RESULT", defaultValue: false);
        var challenges = r.GetMap("NOMINEE_DATA");
        // The key is the map's own, not the record's MID, which is the challenged player's. Each
        // reply replaces the dictionary, so a reference kept from earlier goes stale.
        NominatorDict = challenges.Keys.ToDictionary(
            static mid => mid,
            mid => new MultiPlayNominatorData().SetData(challenges.GetMap(mid))
        );
        return this;
    }

    /// <summary>One challenge. What doesn't say "nominator" is the challenged player's.</summary>
    public sealed class MultiPlayNominatorData : BaseData<MultiPlayNominatorData>
    {
        public int UserID { get; private set; }
        public string MID { get; private set; } = "";
        public NomineeStatus Status { get; private set; }
        public int NominatorUserID { get; private set; }
        public string NominatorMID { get; private set; } = "";
        public NominatorStatus NominatorStatus { get; private set; }
        public DateTime MTime { get; private set; }

        public override MultiPlayNominatorData SetData(DBResult r)
        {
            UserID = r.GetValue("USER_ID", 0);
            MID = r.GetValue("MID", "");
            Status = r.GetEnumValue("STATUS", NomineeStatus.None);
            NominatorUserID = r.GetValue("NOMINATOR_USRE_ID", 0);
            NominatorMID = r.GetValue("NOMINATOR_MID", "");
            NominatorStatus = r.GetEnumValue("NOMINATOR_STATUS", NominatorStatus.Entry);
            // A missing time becomes DateTime.MinValue, which compares as older than any real one.
            MTime = r.GetValue("MTIME", default(DateTime));
            return this;
        }
    }
}
