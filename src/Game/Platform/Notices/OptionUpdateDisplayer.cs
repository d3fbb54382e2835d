using Plexon;

namespace Lumo;

/// <summary>There is a new version, which the player may fetch now or later.</summary>
sealed class OptionUpdateDisplayer(NotificationPayload payload) : InfoDisplayer(payload)
{
    public override IEnumerator<Wait> Display()
    {
        if (Find(Payload, NotificationInfo.Type.TypeUpdate) is { } notice)
        {
            yield return Run(Show(notice, DialogManager.DialogType.YES_NO, Answer));
            notice.setType(NotificationInfo.Type.TypeUnknown);
        }
        yield return Run(DisplayOtherInfo());
    }

    void Answer(DialogManager.InputType answer, int dialogID)
    {
        if (answer == DialogManager.InputType.YES)
            OutsideLinks.Open(Payload.getAppInfo().getMarketAppLink() ?? "");
        Close(dialogID);
    }
}
