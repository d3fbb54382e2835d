using static Lumo.MysteryGiftRecordData;

namespace Lumo;

/// <summary>Lists on two tabs the friends who have sent gifts, and those who got the player's. Guests have no record.</summary>
public sealed class MysteryGiftRecordDialog : BaseDialog
{
    public const string PATH = "Screens/Home/MysteryGiftRecordDialog";

    MysteryGiftRecordData _record = new();

    public UIToggleTab Tabs { get; set; } = null!;
    public RowList ScrollViewSenders { get; set; } = null!;
    public RowList ScrollViewRecievers { get; set; } = null!;
    public SceneObject NoRecordText { get; set; } = null!;

    /// <summary>Covers tabs and lists until the record has come.</summary>
    public SceneObject BGScreen { get; set; } = null!;

    /// <summary>Tells a guest, on the cover, why it stays.</summary>
    public SceneObject GuestNote { get; set; } = null!;

    protected override void OnStart()
    {
        GuestNote.Active = DorvAuthApi.IsGuest;
        if (!DorvAuthApi.IsGuest)
            Start(Load());
    }

    static void Fill(MysteryGiftRecordInfo row, MysteryGiftRecord gift) => row.SetData(gift.ID, gift.Time);

    IEnumerator<Wait> Load()
    {
        DBResult? result = null;
        yield return ServerCall.Send(NetManager.Inst.Friend.GetMysteryGiftSendAndRecieveData(reply => result = reply));
        if (result is null)
            yield break;
        _record = new MysteryGiftRecordData().SetData(result);
        ScrollViewSenders.Show<MysteryGiftRecordInfo, MysteryGiftRecord>(_record.RecieveData, Fill);
        ScrollViewRecievers.Show<MysteryGiftRecordInfo, MysteryGiftRecord>(_record.SendData, Fill);
        NoRecordText.Active = _record.RecieveData.Count == 0;
        Tabs.OnChangeTab.Add(OnChangeTab);
        Tabs.Object.Show();
        BGScreen.Hide();
    }

    void OnChangeTab(int tab)
    {
        SoundManager.Inst.PlaySE(AppDefine.SE.DICISION);
        NoRecordText.Active = (tab == 0 ? _record.RecieveData : _record.SendData).Count == 0;
    }
}
