using Plexon;

namespace Lumo;

/// <summary>There is a new version, which the player may fetch now or later.</summary>
sealed class OptionUpdateDisplayer(NotificationPayload payload) : InfoDisplayer(payload)
{
    public override IEnumerator<Wait> Display()
    {
        if (Find(NotificationInfo.Type.TypeUpdate) is { } notice)
        {
            yield return Show(notice, DialogManager.DialogType.YES_NO, Answer);
            notice.setType(NotificationInfo.Type.TypeUnknown);
        }
        foreach (var wait in DisplayOtherInfo())
            yield return wait;
    }

    void Answer(DialogManager.InputType answer, int dialogID)
    {
        if (answer == DialogManager.InputType.YES)
            OpenStore();
        Close(dialogID);
    }
}
