using Plexon;

namespace Lumo;

/// <summary>The game server is closed: back to the title, except for those who may play all the same.</summary>
sealed class MaintenanceDisplayer(NotificationPayload payload) : InfoDisplayer(payload)
{
    public override IEnumerator<Wait> Display()
    {
        if (NoticeApi.IsWhiteListUser)
        {
            yield return Run(TellWhiteListUser());
            Payload.setIsForceUpdate(false);
            Payload.setIsMaintenance(false);
            yield return Run(DisplayOtherInfo());
        }
        else if (Find(Payload, NotificationInfo.Type.TypeMaintenance) is { } notice)
        {
            CoverHome();
            yield return Run(Show(notice, DialogManager.DialogType.OK, ReturnToTitle));
            yield return WaitForEver;
        }
    }

    static void ReturnToTitle(DialogManager.InputType answer, int dialogID) =>
        SceneChanger.Inst.Begin(AppDefine.SceneName.Title, null, 0.5f, true);

    IEnumerator<Wait> TellWhiteListUser() =>
        Show(
            "Dialogs/WhiteListUserDialog",
            DialogManager.DialogType.OK,
            new BaseDialog.DialogParams(BaseDialog.DialogSize.M)
            {
                Content = "あなたはホワイトリストユーザーです",
                OnResult = (_, id, _) =>
                {
                    NoticeApi.HasCheckedWhiteListUser = true;
                    Close(id);
                },
            }
        );
}
