namespace Lumo;

/// <summary>The player. Some replies carry only a few keys; the others keep their values.</summary>
public sealed class UserData : BaseData<UserData>
{
    public int UserID { get; set; }
    public int LV { get; set; } = 1;
    public float ExpRate { get; set; } = 1;

    /// <summary>Hearts: each play takes one, and time brings them back.</summary>
    public int AP { get; set; }
    public int APMax { get; set; }
    public string APTime { get; set; } = "";
    public float APRecoverRestTime { get; set; }

    /// <summary>When, by this device's clock, the rest time was as long as it says.</summary>
    public DateTime APCountedAt { get; set; } = Time.Date;

    /// <summary>What the server says that a heart takes. The header counts by a fixed number instead.</summary>
    public int APRecoverSecond { get; set; } = 900;

    public int RoomID { get; set; } = 1;
    public int RoomRelease { get; set; } = 1;
    public int TutorialStep { get; set; }
    public int MailNum { get; set; }
    public bool EnableDorvNotice { get; set; }

    /// <summary>The first lessons are over: every screen offers all that it has.</summary>
    public bool IsPastIntro => TutorialStep > AppDefine.LastIntroStep;

    public override UserData SetData(DBResult r)
    {
        UserID = r.GetValue("USER_ID", UserID);
        LV = r.GetValue("LV", LV);
        ExpRate = r.GetValue("EXP_RATE", ExpRate);
        AP = r.GetValue("AP", AP);
        APMax = r.GetValue("AP_MAX", APMax);
        APTime = r.GetValue("AP_TIME", APTime);
        if (r.ContainsKey("AP_RECOVER_REST_TIME"))
            (APRecoverRestTime, APCountedAt) = (r.GetValue("AP_RECOVER_REST_TIME", APRecoverRestTime), Time.Date);
        APRecoverSecond = r.GetValue("AP_RECOVER_SECOND", APRecoverSecond);
        RoomID = r.GetValue("ROOM_ID", RoomID);
        RoomRelease = r.GetValue("ROOM_RELEASE", RoomRelease);
        TutorialStep = r.GetValue("TUTORIAL_STEP", TutorialStep);
        MailNum = r.GetValue("PRESENT_NUM", MailNum);
        EnableDorvNotice = r.GetValue("ENABLE_NOTICE", EnableDorvNotice ? 1 : 0) == 1;
        return this;
    }
}
