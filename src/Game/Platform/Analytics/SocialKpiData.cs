/*
 * Records one act towards a friend for the analytics: the static Send makes a fresh record, fills
 * in the reason and the friend's key through SetData, and sends it.
 */
namespace Lumo;

/// <summary>Something that the player did towards a friend.</summary>
public sealed class SocialKpiData() : KpiDataBase(KpiEventName.SOCIAL)
{
    public enum L_TAG_CODE
    {
        SOCIAL = 0,
    }

    /// <summary>
    /// The member's name, not its number, goes into L_RSN, so renaming one changes what is
    /// reported.
    /// </summary>
    public enum L_RSN_CODE
    {
        SEND_INVITE = 0,
        SHOW_OFF = 1,
        GET_HELP = 2,
        SEND_PRESENT = 3,
        RECEIVE_PRESENT = 4,
        GIVE_SWEETS = 5,
        BATTLE_REQUEST = 6,
    }

    public string L_TAG { get; private set; } = "";
    public string L_RSN { get; private set; } = "";

    /// <summary>The friend's key on the platform.</summary>
    public string L_FRN_MID { get; private set; } = "";

    /// <summary>Makes a record and sends it.</summary>
    public static void Send(L_RSN_CODE reasonCode, string friendMID)
    {
        var record = new SocialKpiData();
        record.SetData(reasonCode, friendMID);
        record.Send();
    }

    public void SetData(L_RSN_CODE reasonCode, string friendMID) =>
        (L_RSN, L_FRN_MID) = (reasonCode.ToString(), friendMID);

    public override void Clear() => (L_TAG, L_RSN, L_FRN_MID) = ("", "", "");

    protected override void OnGetJsonData()
    {
        base.OnGetJsonData();
        // The tag is the same for each record, so SetData doesn't take it; it stays empty until
        // this runs.
        L_TAG = nameof(L_TAG_CODE.SOCIAL);
    }
}
