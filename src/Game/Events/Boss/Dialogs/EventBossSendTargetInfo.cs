namespace Lumo;

/// <summary>A friend's row in the list of those who may get a power stone.</summary>
public sealed class EventBossSendTargetInfo : RankingRow
{
    /// <summary>The list does the sending, since a row may be reused meanwhile.</summary>
    public void OnButtonSend()
    {
        var list = Object.GetInParents<EventBossSendItemDialog>()!;
        list.Start(list.SendTo(User));
    }
}
