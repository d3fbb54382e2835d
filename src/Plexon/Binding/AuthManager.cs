using System.Runtime.InteropServices;

namespace Plexon;

public delegate void AuthManagerCredentialsChangedCallbackDelegate(
    bool isSignedIn,
    string? userKey,
    AuthProvider providerId,
    string? providerKey,
    string? providerToken
);
public delegate void AuthResetGuestUserHandlerCallbackDelegate(bool shouldResetGuestUser);
public delegate void AuthResetGuestUserHandlerDelegate(AuthResetGuestUserHandlerCallbackDelegate resetCallback);
public delegate void AuthUserDataMigrationHandlerCallbackDelegate(AuthUserDataMigrationOption option);
public delegate void AuthUserDataMigrationHandlerDelegate(AuthUserDataMigrationHandlerCallbackDelegate callback);

/// <summary>The three ways in which the SDK's sign-in calls the game on its own; the last one set wins.</summary>
public unsafe partial class AuthManager
{
    static AuthManagerCredentialsChangedCallbackDelegate? _credentialsChangedCallback;
    static AuthResetGuestUserHandlerDelegate? _guestResetHandler;
    static AuthUserDataMigrationHandlerDelegate? _authUserDataMigrationHandler;

    // The answer delegates are static: the library's answer entries take no manager, since there is only one.
    static readonly AuthResetGuestUserHandlerCallbackDelegate GuestResetCallback = shouldReset =>
        AnswerResetGuestUser(0, shouldReset);
    static readonly AuthUserDataMigrationHandlerCallbackDelegate AuthUserDataMigrationHandlerCallback = option =>
        AnswerUserDataMigration(0, option);

    public void setCredentialsChangedCallback(AuthManagerCredentialsChangedCallbackDelegate? callback)
    {
        _credentialsChangedCallback = callback;
        HearCredentialsChanged(
            (nint)(delegate* unmanaged<int, nint, int, nint, nint, void>)&WrapperAuthManagerCredentialsChangedCallback
        );
    }

    public void setAuthResetGuestUserHandler(AuthResetGuestUserHandlerDelegate? resetHandler)
    {
        _guestResetHandler = resetHandler;
        HearResetGuestUser((nint)(delegate* unmanaged<void>)&WrapperAuthResetGuestUserHandler);
    }

    public void setAuthUserDataMigrationOptionHandler(AuthUserDataMigrationHandlerDelegate? handler)
    {
        _authUserDataMigrationHandler = handler;
        HearUserDataMigration((nint)(delegate* unmanaged<void>)&WrapperAuthUserDataMigrationHandler);
    }

    [UnmanagedCallersOnly]
    static void WrapperAuthManagerCredentialsChangedCallback(
        int isSignedIn,
        nint userKey,
        int providerId,
        nint providerKey,
        nint providerToken
    ) =>
        Guard(() =>
            _credentialsChangedCallback?.Invoke(
                isSignedIn != 0,
                Utf8.Read(userKey),
                (AuthProvider)providerId,
                Utf8.Read(providerKey),
                Utf8.Read(providerToken)
            )
        );

    [UnmanagedCallersOnly]
    static void WrapperAuthResetGuestUserHandler() => Guard(() => _guestResetHandler?.Invoke(GuestResetCallback));

    [UnmanagedCallersOnly]
    static void WrapperAuthUserDataMigrationHandler() =>
        Guard(() => _authUserDataMigrationHandler?.Invoke(AuthUserDataMigrationHandlerCallback));

    /// <summary>
    /// Runs a handler and logs its exception, which would end the process if it reached the native caller.
    /// </summary>
    static void Guard(Action call)
    {
        try
        {
            call();
        }
        catch (Exception error)
        {
            PlexonLog.Report(error);
        }
    }
}
