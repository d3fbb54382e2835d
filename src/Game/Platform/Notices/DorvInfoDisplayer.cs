using Plexon;

namespace Lumo;

/// <summary>The platform's news, one after the other. A yes opens the page that the notice names.</summary>
sealed class DorvInfoDisplayer(NotificationPayload payload) : InfoDisplayer(payload)
{
    public override IEnumerator<Wait> Display()
    {
        foreach (var notice in Payload.getNotificationInfoList())
        {
            if (notice.getType() is not (NotificationInfo.Type.TypeSystem or NotificationInfo.Type.TypePage))
                continue;
            yield return Show(notice, DialogManager.DialogType.YES_NO, Answer);

            void Answer(DialogManager.InputType answer, int dialogID)
            {
                if (answer == DialogManager.InputType.YES)
                    OutsideLinks.Open(notice.getLink() ?? "");
                Close(dialogID);
            }
        }
    }
}
