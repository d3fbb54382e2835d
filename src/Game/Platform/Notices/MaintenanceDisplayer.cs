using Plexon;

namespace Lumo;

/// <summary>The game server is closed: back to the title, except for those who may play all the same.</summary>
sealed class MaintenanceDisplayer(NotificationPayload payload) : InfoDisplayer(payload)
{
    bool _isLeaving;

    public override IEnumerator<Wait> Display() =>
        NoticeApi.IsWhiteListUser ? DisplayForWhiteUser() : DisplayMaintenanceInfo();

    IEnumerator<Wait> DisplayMaintenanceInfo()
    {
        if (Find(NotificationInfo.Type.TypeMaintenance) is not { } notice)
            yield break;
        CoverHome();
        yield return Show(notice, DialogManager.DialogType.OK, (_, _) => ReturnToTitle());
        yield return Forever;
    }

    IEnumerator<Wait> DisplayForWhiteUser()
    {
        var param = new BaseDialog.DialogParams(BaseDialog.DialogSize.M)
        {
            Content = "あなたはホワイトリストユーザーです",
            OnResult = (_, id, _) =>
            {
                NoticeApi.HasCheckedWhiteListUser = true;
                Close(id);
            },
        };
        yield return Show("Dialogs/WhiteListUserDialog", DialogManager.DialogType.OK, param);
        Payload.setIsForceUpdate(false);
        Payload.setIsMaintenance(false);
        foreach (var wait in DisplayOtherInfo())
            yield return wait;
    }

    /// <summary>
    /// Goes to the title, and cancels a change of scene that may be waiting for the blocked command. Only the first tap
    /// counts: the notice stays touchable above the cover.
    /// </summary>
    void ReturnToTitle()
    {
        if (_isLeaving)
            return;
        _isLeaving = true;
        SceneChanger.Inst.Reset();
        SceneChanger.Inst.ReturnToTitle();
    }
}
