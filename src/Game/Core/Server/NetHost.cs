namespace Lumo;

/// <summary>Connects the command queue with the hub, the sign-in and the error dialogs.</summary>
sealed class NetHost(Common hub) : INetHost
{
    /// <summary>The connecting sign was shown when the last failure hid it.</summary>
    bool _wasLoading;

    public ISession Session => hub.Data;
    public ClientVersions Versions =>
        new(App.Environment.AppVersion, hub.AppData.MasterDataVersion, hub.AppData.AssetBundleVersion);
    public string ServerURL => App.Environment.ServerURL;
    public string ServerURLWithNoCheck => App.Environment.ServerURLWithNoCheck;
    public string MID => DorvAuthApi.MID;

    public string AccessToken => DorvAuthApi.AccessToken;

    public bool IsErrorOpen => ErrorDialogManager.Inst.IsOpen;

    public void CheckNotices(Action<IEnumerator<Wait>?> onAnswer)
    {
        PlexonInitializer.FindServers();
        var notices = DorvNoticeApi.CreateApi();
        if (notices.HasCheckedWhiteListUser)
            onAnswer(null);
        else
            notices.GetInfoDisplayerInConnectingGameServer((_, displayer) => onAnswer(displayer?.Display()));
    }

    public void ShowError(int kind, string code, string message, Action onAnswer)
    {
        SceneChanger.Inst.Reset();
        _wasLoading = LoadingIconManager.Inst.IsShowing;
        LoadingIconManager.Inst.Hide();
        ErrorDialogManager.Inst.Open((ErrorDialogManager.Type)kind, code, message, _ => onAnswer());
    }

    public void Resume(bool sendsAgain)
    {
        SceneChanger.Inst.ContinueStopped();
        if (sendsAgain && _wasLoading)
            LoadingIconManager.Inst.Show();
    }

    public void ReturnToTitle()
    {
        Time.Scale = 1;
        CharacterResourceManager.Inst.SaveAllResource();
        // A screen may have called FadeOut while the error was shown, and Begin does nothing under a cover.
        SceneChanger.Inst.Reset();
        SceneChanger.Inst.ReturnToTitle();
    }
}
