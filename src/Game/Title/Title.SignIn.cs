namespace Lumo;

public sealed partial class Title
{
    readonly PlexonInitializer _plexonInitializer = PlexonInitializer.CreateInitializer();

    InfoDisplayer? _infoDisplayer;
    DorvAuthApi.LoginType _loginType;

    void BindSignInButtons()
    {
        _dorvButtonRoot.Need<Button>("ButtonDorvLogin").Clicked.Add(LoginAsDorv);
        _dorvButtonRoot
            .Need<Button>("ButtonGuestLogin")
            .Clicked.Add(() => GuestConfirmDialog.Create(LoginAsGuest, LoginAsDorv));
        _dorvButtonRoot.Hide();
    }

    void LoginAsDorv() => LoginAs(DorvAuthApi.LoginType.DORV_LOGIN);

    void LoginAsGuest() => LoginAs(DorvAuthApi.LoginType.GUEST_LOGIN);

    void LoginAs(DorvAuthApi.LoginType type)
    {
        _loginType = type;
        ChangeState(State.TRY_DORV_LOGIN);
    }

    IEnumerator<Wait> InitializeSDK()
    {
        Common.Inst.OpenBlockScreen();
        bool? started = null;
        _plexonInitializer.Initialize((success, displayer) => (started, _infoDisplayer) = (success, displayer));
        yield return Wait.Until(() => started is not null);
        Common.Inst.CloseBlockScreen();
        if (started == true)
        {
            ChangeState(State.CHECK_DORV_NOTICE);
            yield break;
        }
        ErrorDialogManager.Inst.Open(
            ErrorDialogManager.Type.CLOSE_ONLY,
            "-1",
            "初期化に失敗しました\n通信環境の良いところに移動してください",
            _ => Start(InitializeSDK())
        );
    }

    IEnumerator<Wait> CheckDorvNotice()
    {
        var isFinished = false;
        DorvNoticeApi
            .CreateApi()
            .GetInfoDisplayer(isRequestToServer: true, (_, displayer) =>
                (isFinished, _infoDisplayer) = (true, displayer)
            );
        yield return Wait.Until(() => isFinished);
        if (_infoDisplayer is not null)
        {
            SequentialKpiData.Send(SequentialValue.SDK_NOTICE_S);
            yield return Start(_infoDisplayer.Display());
            SequentialKpiData.Send(SequentialValue.SDK_NOTICE_E);
        }
        ChangeState(State.GET_START_CODE);
    }

    /// <summary>Fetches the session's keys. If that fails, the title goes on with the default keys.</summary>
    IEnumerator<Wait> GetStartCode()
    {
        Common.Inst.OpenBlockScreen();
        yield return ServerCall.SendQuietly(NetManager.Inst.Title.GetStartCode());
        Common.Inst.CloseBlockScreen();
        ChangeState(State.CHECK_DORV_LOGIN);
    }

    IEnumerator<Wait> CheckDorvLogin()
    {
        SequentialKpiData.Send(SequentialValue.SDK_LOGIN_S);
        var call = ServerCall.SendQuietly(NetManager.Inst.Title.GetServerTime());
        yield return call;
        if (call.Failed)
        {
            Start(CheckDorvLogin());
            yield break;
        }
        var auth = DorvAuthApi.CreateApi();
        if (!auth.IsAccessTokenExist || !auth.IsAccessTokenAvailable)
        {
            ChangeState(State.SHOW_DORV_LOGIN);
            yield break;
        }
        bool? refreshed = null;
        BeginAuthorizing();
        auth.Refresh(success => refreshed = success);
        yield return Wait.Until(() => refreshed is not null);
        EndAuthorizing();
        if (refreshed == true)
            ChangeState(State.SHOW_START);
        else
            AuthErrorDialog.Create(0, () => Start(CheckDorvLogin()));
    }

    IEnumerator<Wait> TryDorvLogin()
    {
        _dorvButtonRoot.Hide();
        var (isFinished, isSignedIn, error) = (false, false, 0);
        BeginAuthorizing();
        DorvAuthApi
            .CreateApi()
            .Login(_loginType, (success, code) => (isFinished, isSignedIn, error) = (true, success, code));
        yield return Wait.Until(() => isFinished);
        EndAuthorizing();
        _loginType = DorvAuthApi.LoginType.NONE;
        if (!isSignedIn)
        {
            AuthErrorDialog.Create(error, () => ChangeState(State.SHOW_DORV_LOGIN));
            yield break;
        }
        SequentialKpiData.Send(SequentialValue.SDK_LOGIN_E);
        Common.Inst.Attribution.OnRegistration();
        ChangeState(State.SHOW_START);
    }

    static void BeginAuthorizing()
    {
        Common.Inst.OpenBlockScreen();
        DorvAuthApi.CreateApi().IsAuthorizing = true;
    }

    static void EndAuthorizing()
    {
        DorvAuthApi.CreateApi().IsAuthorizing = false;
        Common.Inst.CloseBlockScreen();
    }
}
