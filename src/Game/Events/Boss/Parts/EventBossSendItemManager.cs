namespace Lumo;

/// <summary>The power stones that the player holds, and the button that leads to the friends who may get one.</summary>
public sealed class EventBossSendItemManager : Component, IEventBossObserver
{
    EventDataBoss _eventDataBoss = null!;

    public EventPackage Package { get; private set; } = null!;

    public bool CanSendItem => _eventDataBoss.SendItemAmount > 0;

    public void Initialize(EventPackage package)
    {
        Package = package;
        package.Create("send", Object)!.Need<Button>("ButtonSend").Clicked.Add(() => Start(OnButtonSend()));
    }

    public void UpdateByEventData(EventDataBoss data)
    {
        _eventDataBoss = data;
        SetTextSendItemAmount(data.SendItemAmount);
        Object.Need("ButtonSend").Parent!.Active = data.Mode == EventDataBoss.EventMode.EventPage;
    }

    public void SetTextSendItemAmount(int sendItemAmount)
    {
        _eventDataBoss.SendItemAmount = sendItemAmount;
        Object.Need<Label>("TextItemAmount").Text = $"×{sendItemAmount}";
    }

    IEnumerator<Wait> OnButtonSend()
    {
        DBResult? reply = null;
        yield return ServerCall.Send(NetManager.Inst.EventBoss.GetSendTarget(Package.ID, result => reply = result));
        if (reply is null)
            yield break;
        new HomeDialog().Open<EventBossSendItemDialog>(EventBossSendItemDialog.PATH, dialog =>
            dialog.Initialize(EventBossSendTargetData.Read(reply), reply.GetValue("SEND_ITEM_AMOUNT", 0), this)
        );
    }
}
