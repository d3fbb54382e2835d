using System.Numerics;

namespace Lumo;

public sealed partial class Common
{
    const string NetworkErrorCode = "200";

    /// <summary>Whoever moves the mouse again after so long has come back.</summary>
    static readonly TimeSpan Absence = TimeSpan.FromHours(1);

    Vector2 _mouse;
    DateTime _mouseMovedAt = DateTime.MaxValue;
    bool _processingOnResume;
    Routine? _onResume;

    /// <summary>
    /// Whether the hub handles pause and resume: not in a puzzle play, which has its own handling, and not before or
    /// during a sign-in.
    /// </summary>
    bool HandlesPauses =>
        Initialized
        && SceneChanger.CurrentName != AppDefine.SceneName.Puzzle
        && PlexonInitializer.Initialized
        && !DorvNoticeApi.CreateApi().IsDorvNoticeDisplay
        && !DorvAuthApi.CreateApi().IsAuthorizing
        && DorvAuthApi.CreateApi().IsAuthorized
        && Data.IsAfterLogin;

    bool IsResumeIgnored => SceneChanger.IsLoading || DorvBillingApi.CreateApi().IsBuying;

    /// <summary>
    /// Called at a change of scene. A resume check that was waiting for a dialog of the old scene counts as over, so
    /// that the next resume is checked again.
    /// </summary>
    public void ResetResumeCheck() => _processingOnResume = _onResume is { HasEnded: false };

    protected override void OnPause(bool paused)
    {
        if (!HandlesPauses)
            return;
        DorvKpiCollectApi.CreateApi().FlushEventData();
        if (IsResumeIgnored)
            return;
        if (paused)
        {
            Log.Info("applicationWillResignActive or onPause");
            DorvNoticeApi.CreateApi().HasCheckedWhiteListUser = false;
            SoundManager.Inst.PauseSound();
            return;
        }
        Log.Info("applicationDidBecomeActive or onResume");
        SoundManager.Inst.UnPauseSound();
        if (!_processingOnResume)
            BeginOnResume();
    }

    /// <summary>
    /// A phone goes dark overnight and resumes the game. A window stays in front, and is told of nothing. During a change
    /// of scene or a purchase nothing would be checked, so an absence that ends then is noticed afterwards.
    /// </summary>
    protected override void OnUpdate()
    {
        if (Input.MousePosition == _mouse || !PlexonInitializer.Initialized || IsResumeIgnored)
            return;
        var wasAway = Time.Date - _mouseMovedAt > Absence;
        (_mouse, _mouseMovedAt) = (Input.MousePosition, Time.Date);
        if (wasAway)
            OnPause(paused: false);
    }

    protected override void OnQuit() => DorvKpiCollectApi.CreateApi().Dispose();

    void BeginOnResume() => _onResume = Start(OnResume());

    /// <summary>
    /// The checks after a pause, in order: connection, notices, token, change of day. Each may stop this routine.
    /// </summary>
    IEnumerator<Wait> OnResume()
    {
        _processingOnResume = true;
        LoadingIconManager.Show();
        // The checks stop this routine through _onResume, which is only set once the first step has returned.
        yield return Wait.Frame;
        yield return Start(CheckNetworkReachability());
        yield return Start(CheckUpdateAndMaintenance());
        yield return Start(RefreshOnResume());
        if (Data.ServerTime.Date != Data.HomeTime.Date)
            yield return Start(ReloadHome());
        LoadingIconManager.Hide();
        _processingOnResume = false;
    }

    IEnumerator<Wait> CheckNetworkReachability()
    {
        var end = Time.RealNow + AppDefine.TimeOut.NETWORK_REACHABILITY;
        yield return Wait.Until(() => Network.IsReachable || Time.RealNow > end);
        if (Network.IsReachable)
            yield break;
        LoadingIconManager.Hide();
        ErrorDialogManager.Open(
            ErrorDialogManager.Type.RETRY_TITLE,
            NetworkErrorCode,
            NetManager.NetworkError,
            AnswerNetworkError
        );
        Stop(_onResume);
    }

    void AnswerNetworkError(ErrorDialogManager.InputType answer)
    {
        if (answer == ErrorDialogManager.InputType.TITLE)
        {
            _processingOnResume = false;
            SceneChanger.ReturnToTitle();
        }
        else
            Start(RetryOnResume());
    }

    IEnumerator<Wait> RetryOnResume()
    {
        yield return Wait.While(() => ErrorDialogManager.IsOpen);
        BeginOnResume();
    }

    /// <summary>Shows an update or maintenance notice if there is one, and then skips the remaining checks.</summary>
    IEnumerator<Wait> CheckUpdateAndMaintenance()
    {
        var isFinished = false;
        InfoDisplayer? displayer = null;
        DorvNoticeApi
            .CreateApi()
            .GetInfoDisplayer(isRequestToServer: true, (_, found) => (isFinished, displayer) = (true, found));
        yield return Wait.Until(() => isFinished);
        if (displayer is null)
            yield break;
        _processingOnResume = false;
        Stop(_onResume);
        LoadingIconManager.Hide();
        yield return Start(displayer.Display());
    }

    IEnumerator<Wait> RefreshOnResume()
    {
        var auth = DorvAuthApi.CreateApi();
        bool? success = null;
        auth.IsAuthorizing = true;
        auth.Refresh(result => success = result);
        yield return Wait.Until(() => success is not null);
        auth.IsAuthorizing = false;
        if (success == true)
        {
            yield return Wait.While(() => NetManager.IsLoading);
            yield break;
        }
        LoadingIconManager.Hide();
        AuthErrorDialog.CreateOnResume(() => _processingOnResume = false);
        Stop(_onResume);
    }
}
