namespace Lumo;

// The hub renews the sign-in after a pause, but not in this scene. Without it the server would refuse the report.
public sealed partial class PuzzleLaunchManager
{
    /// <summary>Seconds between two looks at the sign-in.</summary>
    const float SignInCheckInterval = 0.5f;

    static DorvAuthApi Auth => DorvAuthApi.CreateApi();

    /// <summary>Renews a sign-in that has run out.</summary>
    internal static IEnumerator<Wait> RenewSignIn()
    {
        if (Auth.IsAuthorized)
            yield break;
        var isAnswered = false;
        Auth.Refresh(_ => isAnswered = true);
        yield return Wait.Until(() => isAnswered);
    }

    /// <summary>For the commands that a dialog sends, however long it has stood. A renewal that fails is not repeated.</summary>
    IEnumerator<Wait> KeepSignedIn()
    {
        do
        {
            yield return Wait.Until(static () => DialogManager.Inst.CurrentDialogNum > 0);
            yield return Wait.RealSeconds(SignInCheckInterval);
            yield return Start(RenewSignIn());
        } while (Auth.IsAuthorized);
    }
}
