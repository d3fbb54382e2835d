namespace Lumo;

/// <summary>The friends who take part in the boss event, each with a button that sends a power stone.</summary>
public sealed class EventBossSendItemDialog : BaseDialog
{
    public const string PATH = EventPageDialog.DIALOGS_PATH + "EventBossSendItemDialog";

    const string Stone = "パワー石";

    EventBossSendItemManager _manager = null!;

    public ScrollView ScrollView { get; set; } = null!;

    EventPackage Package => _manager.Package;

    public void Initialize(RankingUserData[] targets, int itemAmount, EventBossSendItemManager manager)
    {
        _manager = manager;
        Package.Create("title_senditem", _window.Need("ImageTitlePlate"));
        Package.Create("senditeminfo", _window.Need("SendItemInfoRoot"));
        SetTextItemAmount(itemAmount);
        var list = ScrollView.Object.Need<CachedVerticalList>();
        list.Init(Package.TemplateOf("sendtargetinfo")!, RankingRow.Pitch);
        list.OnSetItem.Add(item => item.Row.Need<EventBossSendTargetInfo>().Setup(targets[item.Index], ScrollView));
        list.SetItemCount(targets.Length, isResetPosition: true);
    }

    /// <summary>Asks, sends, and tells of it. The count that is left is the server's.</summary>
    public IEnumerator<Wait> SendTo(RankingUserData friend)
    {
        if (!_manager.CanSendItem)
        {
            new HomeDialog().Tell("所持数が0個のため\nあげられません");
            yield break;
        }
        var question = Prompt.Open<EventBossSendItemConfirmDialog>(
            EventBossSendItemConfirmDialog.PATH,
            DialogManager.DialogType.YES_NO,
            dialog => dialog.Initialize(Package)
        );
        yield return question;
        if (!question.IsYes)
            yield break;
        DBResult? reply = null;
        yield return ServerCall.Send(
            NetManager.Inst.EventBoss.SendItem(friend.MID, Package.ID, result => reply = result)
        );
        if (reply is null)
            yield break;
        SetTextItemAmount(reply.GetValue("SEND_ITEM_AMOUNT", 0));
        new HomeDialog().Open<EventBossSendItemRewardDialog>(EventBossSendItemRewardDialog.PATH, dialog =>
            dialog.Initialize(friend.Name, Stone)
        );
    }

    void SetTextItemAmount(int itemAmount)
    {
        _manager.SetTextSendItemAmount(itemAmount);
        _window.Need<Label>("TextSendItemAmount").Text = $"× {itemAmount}";
    }
}
