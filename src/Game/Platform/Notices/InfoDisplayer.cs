using Plexon;

namespace Lumo;

/// <summary>Shows the platform's notices and acts on the player's answers.</summary>
public abstract class InfoDisplayer(NotificationPayload payload)
{
    /// <summary>A wait that never ends, for notices that must stop the caller for good.</summary>
    protected static Wait Forever { get; } = Wait.Until(static () => false);

    /// <summary>Gets whether the platform answered, and what shows its notices if it has any.</summary>
    public delegate void Callback(bool isSuccess, InfoDisplayer? displayer);

    protected NotificationPayload Payload => payload;

    protected DorvNoticeApi NoticeApi { get; } = DorvNoticeApi.CreateApi();

    /// <summary>The displayer for the most urgent notice, or none if there is nothing to show.</summary>
    public static InfoDisplayer? CreateDisplayer(NotificationPayload? payload)
    {
        if (payload is null)
            return null;
        if (payload.getIsForceUpdate())
            return new ForceUpdateDisplayer(payload);
        if (payload.getNotificationInfoList().Any(static n => n.getType() == NotificationInfo.Type.TypeUpdate))
            return new OptionUpdateDisplayer(payload);
        if (payload.getIsMaintenance())
            return new MaintenanceDisplayer(payload);
        return payload.getNotificationInfoList().Count > 0 ? new DorvInfoDisplayer(payload) : null;
    }

    /// <summary>
    /// Ends when the player may go on. After a forced update it never ends, and maintenance leads back to the title
    /// screen.
    /// </summary>
    public abstract IEnumerator<Wait> Display();

    protected NotificationInfo? Find(NotificationInfo.Type type) =>
        payload.getNotificationInfoList().FirstOrDefault(notice => notice.getType() == type);

    /// <summary>Shows what is left to say after the first notices have been dealt with.</summary>
    protected IEnumerable<Wait> DisplayOtherInfo()
    {
        if (CreateDisplayer(payload)?.Display() is not { } steps)
            yield break;
        while (steps.MoveNext())
            yield return steps.Current;
    }

    /// <summary>Opens a notice. The wait is over when it has gone.</summary>
    protected Wait Show(
        NotificationInfo notice,
        DialogManager.DialogType buttons,
        Action<DialogManager.InputType, int> onAnswer
    ) =>
        Show(
            "Dialogs/NoticeDialog",
            buttons,
            new BaseDialog.DialogParams(BaseDialog.DialogSize.M)
            {
                Title = notice.getTitle() ?? "",
                Content = notice.getContent() ?? "",
                OnResult = (answer, id, _) => onAnswer(answer, id),
            }
        );

    protected Wait Show(string path, DialogManager.DialogType buttons, BaseDialog.DialogParams param)
    {
        LoadingIconManager.Inst.Hide();
        param.OnInit = dialog => NoticeApi.OpenDialog = dialog;
        var opening = DialogManager.Inst.CreateDialogAsync(path, buttons, param, isError: true);
        return Wait.Until(() => opening.HasEnded && !NoticeApi.IsDorvNoticeDisplay);
    }

    protected static void Close(int dialogID) => DialogManager.Inst.DeleteDialog(dialogID);

    protected void OpenStore() => OutsideLinks.Open(payload.getAppInfo().getMarketAppLink() ?? "");

    /// <summary>Switches the home screen to its information mode, behind a notice that stays.</summary>
    protected static void CoverHome() => HomeManager.Inst?.ChangeDisplayMode(AppDefine.DisplayMode.INFORMATION);
}
